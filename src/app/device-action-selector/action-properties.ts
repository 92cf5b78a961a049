/** A choice: emitted by pickers, and passed back to them as the current one. */
export interface ActionProperties {
  /** The `value` of the chosen option's picker. */
  property?: string | null;
  /** Undefined if the option has no value, or none has been chosen. */
  value?: string;
}
