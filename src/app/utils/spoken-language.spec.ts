/*
 * Checks the order of choice: the wanted language, then the device's, then English, ignoring case
 * and region.
 */
import { spokenLanguage } from './spoken-language';

it.each([
  ['FR', 'de-AT', 'fr'],
  ['TR', 'de-AT', 'de'],
  ['TR', 'fi', 'en'],
  [undefined, 'pt-BR', 'pt'],
])('speaks to a user of %s with a device in %s: %s', (wanted, device, spoken) => {
  vi.spyOn(navigator, 'language', 'get').mockReturnValue(device);
  expect(spokenLanguage(wanted)).toBe(spoken);
  vi.restoreAllMocks();
});
