/** W3C actions, which both protocols accept. */
export type Actions = { type: string; id: string; parameters?: object; actions: object[] }[];

/** One page of a browser that Playwright can't drive. */
export interface Engine {
  open(address: string): Promise<void>;
  /** Runs a function body in the page and returns its result. */
  run(body: string): Promise<unknown>;
  act(actions: Actions): Promise<void>;
  close(): Promise<void>;
}
