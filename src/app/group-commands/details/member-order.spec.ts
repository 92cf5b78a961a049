import { DeviceInformation } from '../../services-api/devices/device-information';
import { SectionOf, lightSection, ordered, shutterSection } from './member-order';

const names = (devices: Record<string, DeviceInformation>, section: SectionOf) =>
  ordered(
    Object.keys(devices),
    (name) => ({ itemName: name, isStable: true, ...devices[name] }),
    section,
  );

describe('the members of a group command', () => {
  it('are lights that are on, off and unknown, capitals first', () => {
    const lights = {
      apple: { isOn: true },
      Zebra: { isOn: true },
      Bath: { isOn: false },
      Attic: { isOn: true, isStable: false },
      Hall: {},
    };
    expect(names(lights, lightSection)).toEqual(['Zebra', 'apple', 'Bath', 'Attic']);
  });

  it('are shutters that are closed, open, in between and unknown', () => {
    const shutters = {
      Dune: { position: 100, isStable: false },
      Cyan: { position: 50 },
      Amber: { position: 0 },
      Blue: { position: 100 },
      Far: { position: 120 },
      None: {},
    };
    const section: SectionOf = ({ position }) => shutterSection(position);
    expect(names(shutters, section)).toEqual(['Blue', 'Amber', 'Cyan', 'Dune']);
  });
});
