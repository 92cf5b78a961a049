import { IncomingMessage, ServerResponse } from 'node:http';
import { buffer } from 'node:stream/consumers';
import { Content } from './box/content';

/** The app's files on the simulated phones and computers. */
export class DeviceFiles {
  static readonly PATH = '/shell/files/';

  private readonly files = new Map<string, Content>();

  /** A missing file is sent as an empty one, since the browser would log a 404 in its console at each start. */
  async answer(path: string, request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (request.method === 'PUT') {
      this.files.set(path, new Content(await buffer(request), 'image/png'));
      return void response.writeHead(204).end();
    }
    const file = this.files.get(path);
    if (file) response.writeHead(200, { 'Content-Type': file.type }).end(file.data);
    else response.writeHead(204).end();
  }
}
