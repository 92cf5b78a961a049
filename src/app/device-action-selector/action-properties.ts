/** What pickers report, and their hosts hand back as the current choice. */
export interface ActionProperties {
  /** The chosen option, by the `value` that the host gave its picker. */
  property?: string | null;
  /** Absent where the option has no value, or none yet. */
  value?: string;
}
