/** Sets some members of a record at once; unlike Object.assign it takes no misspelled name. */
export const change = <T extends object>(one: T, to: Partial<NoInfer<T>>): T => Object.assign(one, to);
