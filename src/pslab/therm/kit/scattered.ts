/** In [0, 1), always the same for the same number: marks that lie about at random and stay where they are. */
export function scattered(i: number): number {
  const value = Math.sin(12.9898 * i + 78.233) * 43758.5453;
  return value - Math.floor(value);
}
