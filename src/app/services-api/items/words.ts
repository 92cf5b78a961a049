/** An enumeration of the box's values. Each key equals its value. */
/* @__NO_SIDE_EFFECTS__ */
export function words<const T extends string>(...names: T[]): { readonly [N in T]: N } {
  return Object.fromEntries(names.map((name) => [name, name])) as { [N in T]: N };
}
