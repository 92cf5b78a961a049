declare module '@cycjimmy/jsmpeg-player' {
  const JSMpeg: {
    /** Draws into the wrapper, which `destroy` empties. */
    VideoElement: new (wrapper: HTMLElement, url: string) => { destroy(): void };
  };
  export default JSMpeg;
}
