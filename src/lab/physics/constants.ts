/** gravitational acceleration behind every model, m/s² */
export const G = 9.8;
