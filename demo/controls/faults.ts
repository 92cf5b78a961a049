export interface Fault {
  /**
   * Part of the decoded "METHOD /path?query", such as "/operations/switchOn"; "SOCKET" for the event socket,
   * "STREAM" for each frame of the desktop's live video.
   */
  path: string;
  /** Serial number of the box, if only requests to it are affected. */
  box?: string;
  /** Delays the response by this many milliseconds. */
  delay?: number;
  /** Delays the response until this promise resolves, so that tests can check what the app shows meanwhile. */
  until?: Promise<unknown>;
  /** Refuses the request with this HTTP status, and `code` as the box's error code. */
  status?: number;
  code?: number;
  /** Closes the connection without a response. */
  drop?: boolean;
  /** Responds with a web page, as the login page of a router or hotel network would. */
  page?: boolean;
  /** Number of affected requests; unlimited by default. */
  times?: number;
}

export const WRONG_PAGE = '<!doctype html><title>Log in</title>';

/** Error text of requests refused by a fault. */
export const SIMULATED_FAULT = 'Simulated by the controls';

/** Faults for coming requests, set by tests and controls. */
export class Faults {
  list: Fault[] = [];

  add(fault: Fault): void {
    this.list.push({ ...fault });
  }

  clear(): void {
    this.list = [];
  }

  /** Returns the faults that affect a request, and counts them as used. */
  take(box: string, request: string): Fault[] {
    const hits = this.list.filter(
      (fault) => request.includes(fault.path) && (!fault.box || fault.box === box),
    );
    for (const hit of hits) if (hit.times) hit.times--;
    this.list = this.list.filter((fault) => fault.times !== 0);
    return hits;
  }
}
