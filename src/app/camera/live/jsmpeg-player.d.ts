declare module '@cycjimmy/jsmpeg-player' {
  const JSMpeg: {
    /** Draws into the wrapper, which `destroy` empties. */
    VideoElement: new (
      wrapper: HTMLElement,
      url: string,
      options: object,
      playerOptions: { onVideoDecode(): void },
    ) => { destroy(): void };
  };
  export default JSMpeg;
}
