/** Sources of input as the two protocols take them: both are W3C's. */
export type Actions = { type: string; id: string; parameters?: object; actions: object[] }[];

/** One page of a browser that Playwright can't drive. */
export interface Engine {
  open(address: string): Promise<void>;
  /** Runs the body of a function in the page, and gives what it returns. */
  run(body: string): Promise<unknown>;
  act(actions: Actions): Promise<void>;
  close(): Promise<void>;
}
