/** Categories of the devices that a group's command reaches. */
const LIGHTS = ['LIGHTS', 'LIGHTS_GROUP'];
const SHUTTERS = ['SHUTTERS', 'SHUTTERS_GROUP'];
const THERMOSTATS = ['TEMPERATURES', 'THERMOSTATS_GROUP'];

/** What the order of commands depends on. */
export interface Traits {
  /** A stop takes back moves that haven't been sent, but no scenes, which also do other things. */
  kind?: 'move' | 'stop' | 'scene';
  /** What it may change, if not only its item. For groups, the categories of their devices. */
  reaches?: readonly string[] | 'everything' | 'nothing';
}

/** By the end of the request's address. A command that isn't listed may change only its item. */
const TABLE: [RegExp, Traits][] = [
  [/\b(open|close)$/, { kind: 'move', reaches: SHUTTERS }],
  [/\bstop$/, { kind: 'stop', reaches: SHUTTERS }],
  [/\b(up|down|setPosition|setSlatsAngle|step(In|De)creaseSlatsAngle)$/, { kind: 'move' }],
  [/automation[^/]*\/operations\/play$/, { kind: 'move', reaches: 'everything' }],
  [/\b(launchScene|setCurrentHomeStatus)$/, { kind: 'scene', reaches: 'everything' }],
  [/\brecordScene$/, { reaches: 'everything' }],
  [/\b(switchOn|switchOff)$/, { reaches: LIGHTS }],
  [/\b(switchToOperatingMode|(de)?activateThermostatProgram)$/, { reaches: THERMOSTATS }],
  // They may take long, and undo no other command
  [/\b(checkCode|doRequest|recordImage|recordVideo|wakeCameraUp)$/, { reaches: 'nothing' }],
  // Edits, which take turns by themselves
  [/\b(lightPresets|updateTimeProgram|SequenceAdmin\/operations\/update)$/, { reaches: 'nothing' }],
];

export const traitsOf = (command: string): Traits =>
  TABLE.find(([pattern]) => pattern.test(command))?.[1] ?? {};
