/*
 * Checks how a light's presets are saved, shown and applied, and that brightness survives a change
 * of colour. The table in the middle calls `withPresetSaved` directly; the other tests click
 * through the detail page or the widget and then read the lamp's properties from the simulated
 * box. Changes go out through unawaited commands, so these tests wait before they look at the
 * box's final state.
 */
import { TestBed } from '@angular/core/testing';
import { provideViews } from '../../testing/provide-views';
import { showDevice } from '../../testing/device-view';
import { setInputs } from '../../testing/set-inputs';
import { TestBox, connectTo, wait } from '../../testing/test-box';
import { DeviceInformation, LightPreset } from '../services-api/devices/device-information';
import { DeviceService } from '../services-api/devices/device.service';
import { withPresetSaved } from './light-presets';
import { LightRgbDimmerWidgetComponent } from './light-rgb-dimmer-widget.component';
import { LightRgbWithDimmerDetailComponent } from './light-rgb-with-dimmer-detail.component';

const LAMP = 'fim:device:ground-floor.living-room.floor-lamp';
/**
 * Its brightness of 80 differs from the 45 expected in the widget test, so a preset that wrongly
 * sent its own brightness would be noticed.
 */
const RED: LightPreset = { type: 'hsb', hsb: [0, 100, 80], wt: null };
/**
 * A white of 0 is stored with `wt: null`, because `presetOf` writes `white || null`; the 0
 * survives only in `wti`.
 */
const WARMEST: LightPreset = { type: 'wt', hsb: null, wt: null, wti: [0, 60] };

it.each([
  ['has never had a colour', null],
  ['was dimmed just before', [240, 90, 80]],
])('keeps the brightness of a white light that %s', async (_, hsb) => {
  const white = { colorMode: 'WHITE_TEMPERATURE', hsb, intensity: 80 };
  const { element, properties } = await showDevice(LightRgbWithDimmerDetailComponent, LAMP, white);
  // Not awaited, so the click on the colour segment follows at once. `firstColor` must then use
  // the present brightness of 30, neither the reported intensity of 80 nor the 80 inside `hsb`.
  void TestBed.inject(DeviceService).get(LAMP)!.setIntensity(30);
  element.querySelector<HTMLElement>('.tn-segments button')!.click();
  await wait(1000);
  expect(properties()).toMatchObject({ colorMode: 'COLOR', intensity: 30 });
});

describe("a light's presets", () => {
  it.each<[string, DeviceInformation, LightPreset | null]>([
    ['a colour', { colorMode: 'COLOR', intensity: 7.5 }, { ...RED, hsb: [10, 20, 7.5] }],
    ['a white', { colorMode: 'WHITE', intensity: 7.5 }, { ...WARMEST, wt: 41, wti: [41, 8] }],
    ['nothing of a dark light', { colorMode: 'COLOR', intensity: 0 }, null],
    ['what they had in an unknown mode', { intensity: 50 }, RED],
  ])('keep %s', (_, state, slot) => {
    // Frozen, so that writing into the light's own list instead of a copy would throw.
    const lightPresets = Object.freeze([WARMEST, RED]) as LightPreset[];
    // `state` comes last and adds the mode and intensity. The 30 in `hsb` must not be saved, since
    // the brightness comes from `intensity`: 7.5 stays as it is in a colour, but becomes 8 in a
    // white, whose 40.5 is rounded to 41.
    const light = { hsb: [10, 20, 30], whiteTemperaturePercentage: 40.5, lightPresets, ...state };
    expect(withPresetSaved(light, 1)).toEqual([WARMEST, slot]);
  });

  it('keep the colour that a light had before it was white', async () => {
    const { fixture, element, button, properties } = await showDevice(
      LightRgbWithDimmerDetailComponent,
      LAMP,
      { colorMode: 'COLOR', hsb: [240, 90, 45] },
    );
    const [colour, white] = element.querySelectorAll<HTMLElement>('.tn-segments button');
    // Going to white and back sends a colour again through `firstColor`, which has to find the old
    // hue 240 and saturation 90 instead of its default red.
    for (const mode of [white, colour]) {
      mode.click();
      await wait(1000);
      fixture.detectChanges();
    }
    element.querySelector<HTMLElement>('footer button')!.click();
    fixture.detectChanges();
    button('LIGHT_PRESETS.EMPTY_SLOT').click();
    await wait(1000);
    expect(properties()).toMatchObject({
      hsb: [240, 90, 45],
      lightPresets: expect.arrayContaining([{ type: 'hsb', hsb: [240, 90, 45], wt: null }]),
    });
  });

  it('leave the brightness as it is in the widget, and are marked while the light has their colour', async () => {
    const box = new TestBox();
    const lamp = box.home.get(LAMP);
    // The null and the white without a value are empty slots, so two dots remain for four entries,
    // with the list indexes 1 and 3.
    box.home.change(lamp, { lightPresets: [null, RED, { type: 'wt' }, WARMEST] });
    TestBed.configureTestingModule({
      providers: [provideViews()],
    });
    connectTo(box);
    await box.login();
    const fixture = TestBed.createComponent(LightRgbDimmerWidgetComponent);
    setInputs(fixture, { widget: { deviceId: LAMP } });
    await wait(1000);
    fixture.detectChanges();

    const dots = fixture.nativeElement.querySelectorAll('.dots button');
    expect(dots).toHaveLength(2);
    const selected = () => {
      fixture.detectChanges();
      return [...dots].map((dot) => dot.getAttribute('aria-pressed'));
    };
    for (const dot of dots) {
      dot.click();
      // Checked before the wait: a dot is marked right after the tap, without the box's event.
      expect(selected()[[...dots].indexOf(dot)]).toBe('true');
      await wait(1000);
    }
    expect(selected()).toEqual(['false', 'true']);
    expect(lamp.properties).toMatchObject({
      hsb: [0, 100, 45],
      intensity: 45,
      whiteTemperaturePercentage: 0,
    });

    // Somebody else chooses a colour, and the box refuses the next preset
    box.home.change(lamp, { hsb: [200, 50, 45], colorMode: 'COLOR' });
    // The white percentage is still 0 and matches the selected `WARMEST`, so the mark goes because
    // the mode changed to `COLOR`, which isn't the preset's own.
    expect(selected()).toEqual(['false', 'false']);
    box.faults.add({ path: 'setHsb', status: 500 });
    dots[0].click();
    expect(selected()).toEqual(['true', 'false']);
    await wait(1000);
    // After the refusal the hue of 200 counts again. It is more than 1 away from the 0 of `RED`,
    // so `hasColorOf` fails and the index returns to -1.
    expect(selected()).toEqual(['false', 'false']);
  });
});
