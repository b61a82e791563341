/** Sets some members of a record at once; unlike Object.assign it takes no misspelled name. */
export const change = <T extends object>(one: T, to: Partial<NoInfer<T>>): T => Object.assign(one, to);

/** Takes one out of a list, if it is there. */
export function remove<T>(list: T[], one: T): void {
  const at = list.indexOf(one);
  if (at >= 0) list.splice(at, 1);
}
