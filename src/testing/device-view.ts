import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DeviceService } from '../app/services-api/devices/device.service';
import { provideViews } from './provide-views';
import { setInputs } from './set-inputs';
import { TestBox, connectTo, wait } from './test-box';

/** Renders a view for a device of the demo home, with the given properties. Texts are shown as keys. */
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
    /** Names of the operations sent to the box, after all waiting ones have been sent. */
    operations: async () => {
      await wait(1000);
      return box.requests.flatMap((request) => request.split(`${id}/operations/`).slice(1));
    },
    properties: () => box.home.get(id).properties,
  };
}
