interface Credentials {
  login: string | null;
  password: string | null;
}

/** Callbacks of a socket. Their details are for the console only. */
export interface SocketListener {
  opened(): void;
  received(message: unknown): void;
  failed(...details: unknown[]): void;
  closed(...details: unknown[]): void;
}

/** The WebSocket on which the box sends its events. */
export abstract class EventSocket {
  /** Opens a socket and returns a function that closes it, which may be called more than once. */
  abstract open(address: string, credentials: Credentials, listener: SocketListener): () => void;
}

/** Milliseconds after which a socket that hasn't opened is given up. Browsers wait for minutes. */
const OPENING_LIMIT = 20_000;

/** Authenticates with the session cookie. On iPhones the shell sends the login itself. */
export class BrowserEventSocket implements EventSocket {
  open(address: string, _credentials: Credentials, listener: SocketListener): () => void {
    const socket = new WebSocket(address);
    const limit = setTimeout(() => socket.close(), OPENING_LIMIT);
    socket.onopen = () => {
      clearTimeout(limit);
      listener.opened();
    };
    socket.onmessage = ({ data }) => {
      const message = parse(data);
      if (message) listener.received(message);
    };
    // Without the event object: logged objects stay in memory, and with them each lost socket
    socket.onerror = () => listener.failed();
    socket.onclose = ({ code, reason }) => listener.closed(code, reason);
    return () => socket.close();
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
