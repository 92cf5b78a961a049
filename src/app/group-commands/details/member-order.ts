import { DeviceInformation } from '../../services-api/devices/device-information';
import { compareTexts } from '../../utils/compare-texts';

/** Returns the section of the list for a device with a known state; undefined if it isn't listed. */
export type SectionOf = (device: DeviceInformation) => number | undefined;

export const lightSection: SectionOf = ({ isOn }) =>
  typeof isOn === 'boolean' ? Number(!isOn) : undefined;

/** Sections of shutters: closed, open, in between. */
export function shutterSection(position: number | null | undefined): number | undefined {
  if (position === 100) return 0;
  if (position === 0) return 1;
  return position && position > 0 && position < 100 ? 2 : undefined;
}

const UNKNOWN = 3;

/** Sorts by state, with unknown states last, then by name. */
export function ordered<Member>(
  members: Member[],
  informationOf: (member: Member) => DeviceInformation,
  sectionOf: SectionOf,
): Member[] {
  return members
    .flatMap((member) => {
      const device = informationOf(member);
      const section = device.isStable ? sectionOf(device) : UNKNOWN;
      return section === undefined ? [] : [{ member, section, name: device.itemName ?? '' }];
    })
    .sort((a, b) => a.section - b.section || compareTexts(a.name, b.name))
    .map(({ member }) => member);
}
