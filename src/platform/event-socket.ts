interface Credentials {
  login: string | null;
  password: string | null;
}

/** What a socket tells of itself; the details are for the console. */
export interface SocketListener {
  opened(): void;
  received(message: unknown): void;
  failed(...details: unknown[]): void;
  closed(...details: unknown[]): void;
}

/** The way on which the box reports what happens in the home. */
export abstract class EventSocket {
  /** Opens a socket and gives the way to close it; closing it twice does no harm. */
  abstract open(address: string, credentials: Credentials, listener: SocketListener): () => void;
}

/** A browser shows the box the cookie of the login; iPhones hand over the login itself. */
export class BrowserEventSocket implements EventSocket {
  open(address: string, _credentials: Credentials, listener: SocketListener): () => void {
    const socket = new WebSocket(address);
    socket.onopen = () => listener.opened();
    socket.onmessage = ({ data }) => {
      const message = parse(data);
      if (message) listener.received(message);
    };
    // Not the events themselves: the console would keep them, and with them every lost socket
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
