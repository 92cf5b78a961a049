/** A response other than JSON, such as a page or a picture. */
export class Content {
  constructor(
    readonly data: string | Buffer,
    readonly type: string,
    readonly headers: Record<string, string> = {},
    readonly status?: number,
  ) {}
}
