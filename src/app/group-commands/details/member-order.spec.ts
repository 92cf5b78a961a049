import { DeviceInformation } from '../../services-api/devices/device-information';
import { Run, lightRun, ordered, shutterRun } from './member-order';

const names = (devices: Record<string, DeviceInformation>, run: Run) =>
  ordered(
    Object.keys(devices),
    (name) => ({ itemName: name, isStable: true, ...devices[name] }),
    run,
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
    expect(names(lights, lightRun)).toEqual(['Zebra', 'apple', 'Bath', 'Attic']);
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
    const run: Run = ({ position }) => shutterRun(position);
    expect(names(shutters, run)).toEqual(['Blue', 'Amber', 'Cyan', 'Dune']);
  });
});
