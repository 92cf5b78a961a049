/** An error response with a status and the box's error object. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    description: string,
    readonly code = 50222,
  ) {
    super(description);
  }
}
