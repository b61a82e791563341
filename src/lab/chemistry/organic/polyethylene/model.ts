/**
 * Polymerisation of ethylene in a closed vessel. Figures that follow the known trends of both processes:
 * more pressure helps, a temperature off the process's own hurts; heat adds branches and lowers the density.
 * p pressure, MPa (0.5 to 300); T temperature, ℃ (40 to 320); density in g/cm³
 */
import { clamp, figures, short } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

export function polymerisation(p: Conditions) {
  const isLowPressure = choiceOf(p, 'cat', 'zn') === 'zn';
  const usual = isLowPressure ? { press: 1, temp: 70 } : { press: 200, temp: 250 };
  const press = numberOf(p, 'press', 1);
  const temp = numberOf(p, 'temp', 70);
  const warmth = clamp(1 - Math.abs(temp - usual.temp) / 260, 0.15, 1);
  const conversion = clamp(0.05 + 0.93 * (press / (press + 0.4 * usual.press)) * warmth, 0.02, 0.985);
  const branching = 0.0035 * Math.max(0, (temp - usual.temp) / 40);
  const density = clamp((isLowPressure ? 0.95 : 0.918) - branching, 0.905, 0.96);
  const pressAfter = press * (1 - conversion);
  return {
    isLowPressure,
    press,
    temp,
    conversion,
    isPlenty: conversion > 0.4,
    density,
    /** at constant volume and temperature the pressure follows the gas that is left */
    pressAfter,
    /** the same as a text; a small fall isn't rounded away */
    left: short(pressAfter, 1) === short(press, 1) ? figures(pressAfter, 2) : short(pressAfter, 1),
    softening: 108 + (22 * (density - 0.92)) / 0.035, // ℃
    /** the chains break */
    isTooHot: temp >= (isLowPressure ? 200 : 320),
    isPressureLow: press < 0.25 * usual.press,
    isPressureHigh: press > 4 * usual.press,
  };
}
