import { DeviceInformation } from '../../services-api/devices/device-information';
import { compareTexts } from '../../utils/compare-texts';

/** Returns the section of the list for a device with a known state; undefined if it isn't listed. */
export type Run = (device: DeviceInformation) => number | undefined;

export const lightRun: Run = ({ isOn }) => (typeof isOn === 'boolean' ? Number(!isOn) : undefined);

/** Sections of shutters: closed, open, in between. */
export function shutterRun(position: number | null | undefined): number | undefined {
  if (position === 100) return 0;
  if (position === 0) return 1;
  return position && position > 0 && position < 100 ? 2 : undefined;
}

const UNKNOWN = 3;

/** Sorts by state, with unknown states last, then by name. */
export function ordered<Member>(
  members: Member[],
  informationOf: (member: Member) => DeviceInformation,
  runOf: Run,
): Member[] {
  return members
    .flatMap((member) => {
      const device = informationOf(member);
      const run = device.isStable ? runOf(device) : UNKNOWN;
      return run === undefined ? [] : [{ member, run, name: device.itemName ?? '' }];
    })
    .sort((a, b) => a.run - b.run || compareTexts(a.name, b.name))
    .map(({ member }) => member);
}
