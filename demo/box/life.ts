import { countOn } from '../rules/meters';
import { Home } from './home';

const PACE = 5000;

/** Values that change at random, and the largest change in one step. */
const DRIFTING: [deviceType: string, property: string, most: number][] = [
  ['ELECTRICITY', 'flow', 300],
  ['THERMOSTAT', 'temperature', 0.1],
  ['WIND', 'windSpeed', 3],
  ['CO2', 'co2', 15],
  ['LUMINOSITY', 'luminosity', 800],
];

/** Changes the values of sensors and meters every few seconds. */
export function live(home: Home): void {
  for (const [deviceType, property, most] of DRIFTING) {
    for (const item of home.all()) {
      if (item.properties['deviceType'] !== deviceType) continue;
      const value = Number(item.properties[property]) + (Math.random() * 2 - 1) * most;
      home.change(item, { [property]: Math.max(0, Math.round(value * 10) / 10) });
    }
  }
  countOn(home, PACE / 1000);
  home.later(PACE, () => live(home));
}
