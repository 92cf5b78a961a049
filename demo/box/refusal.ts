/** The box says no: a status and the box's own error object. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    description: string,
    readonly code = 50222,
  ) {
    super(description);
  }
}
