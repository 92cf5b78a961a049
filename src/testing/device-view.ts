import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DeviceService } from '../app/services-api/devices/device.service';
import { provideViews } from './provide-views';
import { setInputs } from './set-inputs';
import { TestBox, connectTo, wait } from './test-box';

/** Draws a view of one of the demo home's devices, which has the given properties. Texts show as keys. */
export async function showDevice(
  view: Type<unknown>,
  id: string,
  properties: Record<string, unknown> = {},
  inputs: Record<string, unknown> = {},
) {
  const box = new TestBox();
  TestBed.configureTestingModule({
    providers: [provideViews()],
  });
  connectTo(box);
  box.home.change(box.home.get(id), properties);
  await box.login();
  await wait();
  const device = TestBed.inject(DeviceService).get(id);
  await wait(1000);
  const fixture = TestBed.createComponent(view);
  setInputs(fixture, { device, ...inputs });
  await wait(1000);
  fixture.detectChanges();

  const element: HTMLElement = fixture.nativeElement;
  return {
    fixture,
    element,
    button: (label: string) =>
      element.querySelector<HTMLButtonElement>(`button[aria-label^="${label}"]`)!,
    /** The names of the operations that the box has been sent, once none is waiting any more. */
    operations: async () => {
      await wait(1000);
      return box.requests.flatMap((request) => request.split(`${id}/operations/`).slice(1));
    },
    properties: () => box.home.get(id).properties,
  };
}
