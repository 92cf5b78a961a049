/** The buttons for one shutter, and for all shutters of a room. */
export const SHUTTER_COMMANDS = [
  { operation: 'open', icon: 'tn-icon-interface-chevron-up', label: 'SHUTTER_CONTROLS.OPEN' },
  { operation: 'stop', icon: 'tn-icon-interface-media-stop', label: 'SHUTTER_CONTROLS.STOP' },
  { operation: 'close', icon: 'tn-icon-interface-chevron-down', label: 'SHUTTER_CONTROLS.CLOSE' },
] as const;
