import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { KnxIpSecureService } from './knx-ip-secure.service';
import { TestBox, connectTo, wait } from '../../../testing/test-box';

const STATE = 'fim:knxipsecurestate:service';

describe('KnxIpSecureService', () => {
  let box: TestBox;
  let knx: KnxIpSecureService;

  beforeEach(async () => {
    box = new TestBox();
    connectTo(box);
    knx = TestBed.inject(KnxIpSecureService);
    await box.login();
  });

  const state = () => knx.isInstallerAccountEnabled$.value;
  const store = (isInstallerAccountEnabled: unknown) =>
    (box.home.get(STATE).properties = { isInstallerAccountEnabled });

  it('switches the account on at once, and follows the box', async () => {
    const done = knx.changeState(true);
    expect(state()).toBe(true);
    await done;
    expect(box.home.get(STATE).properties['isInstallerAccountEnabled']).toBe(true);
    box.home.change(box.home.get(STATE), { isInstallerAccountEnabled: false });
    expect(state()).toBe(false);
  });

  it('does not tell a state that is unknown after a failure, and then shows the account open', async () => {
    store(true);
    knx.isInstallerAccountEnabled().subscribe();
    await wait();
    box.faults.add({ path: 'installer/disable', status: 500 });
    box.faults.add({ path: STATE, status: 503, times: 1 });
    await expect(knx.changeState(false)).rejects.toBeTruthy();
    await wait();
    expect(state()).toBeNull();
    await wait(1000);
    expect(state()).toBe(true);
  });

  it.each([
    ['an open account', () => store(true), true],
    ['a state that is missing', () => (box.home.get(STATE).properties = {}), false],
    ['a box without the service', () => box.home.remove(STATE), undefined],
  ])('reads %s', async (_, prepare, expected) => {
    prepare();
    knx.isInstallerAccountEnabled$.next(!expected);
    knx.isInstallerAccountEnabled().subscribe();
    await vi.waitFor(() => expect(state()).toBe(expected));
  });

  it('asks whether there can be such an account', async () => {
    expect(await firstValueFrom(knx.isInstallerAccountActivationAvailable())).toBe(true);
  });
});
