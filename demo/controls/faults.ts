export interface Fault {
  /**
   * A part of "METHOD /path?query", decoded, such as "/operations/switchOn"; "SOCKET" for the event channel,
   * "STREAM" for each picture of the desktop's live video.
   */
  path: string;
  /** Only requests to the box with this serial number. */
  box?: string;
  /** Answers that much later, in milliseconds. */
  delay?: number;
  /** Answers only when this is done: for tests that look at what the app shows meanwhile. */
  until?: Promise<unknown>;
  /** Refuses with this status, and with this code of the box. */
  status?: number;
  code?: number;
  /** Breaks the connection without an answer. */
  drop?: boolean;
  /** Answers with a web page in place of what was asked for, as a router does that wants a login. */
  page?: boolean;
  /** How many requests it hits; all of them when left out. */
  times?: number;
}

export const WRONG_PAGE = '<!doctype html><title>Log in</title>';

/** The reason that a box gives for a refusal that was ordered. */
export const ORDERED = 'Ordered by the controls';

/** Troubles ordered for coming requests. */
export class Faults {
  list: Fault[] = [];

  add(fault: Fault): void {
    this.list.push({ ...fault });
  }

  clear(): void {
    this.list = [];
  }

  /** Gives what hits this request, and counts it. */
  take(box: string, request: string): Fault[] {
    const hits = this.list.filter(
      (fault) => request.includes(fault.path) && (!fault.box || fault.box === box),
    );
    for (const hit of hits) if (hit.times) hit.times--;
    this.list = this.list.filter((fault) => fault.times !== 0);
    return hits;
  }
}
