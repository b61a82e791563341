/**
 * How a rate constant (Arrhenius) or an equilibrium constant (van 't Hoff) changes with temperature:
 * k(T) = k25·exp(−E/R·(1/T − 1/298.15))
 * k25  its value at 25 ℃
 * E    activation energy, or the enthalpy of the reaction (negative when it gives off heat), J/mol
 * T    kelvin
 */
export const RGAS = 8.314; // J/(mol·K)
export const T25 = 298.15;

export const kelvin = (celsius: number): number => 273.15 + celsius;

export const atTemperature = (k25: number, energy: number, T: number): number =>
  k25 * Math.exp((-energy / RGAS) * (1 / T - 1 / T25));

/** Room temperature by its name, any other by its figure. */
export const temperatureText = (celsius: number, room = '常温'): string =>
  celsius >= 15 && celsius <= 35 ? room : `${celsius} ℃`;
