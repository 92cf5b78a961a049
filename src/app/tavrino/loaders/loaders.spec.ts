import { Component, Type, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { of } from 'rxjs';
import { Theme } from '../../../../theme/theme';
import { setInputs } from '../../../testing/set-inputs';
import { Device } from '../../services-api/devices/device';
import { DeviceService } from '../../services-api/devices/device.service';
import { TabletService } from '../../tablet.service';
import { PopInService } from '../services/pop-in.service';
import { Widget } from '../../services-api/users/favorite';
import { GroupService } from '../../services-api/groups/group.service';
import { ComponentRegistryService } from './component-registry.service';
import { ContextMenuLoaderComponent } from './context-menu-loader.component';
import { ProductItemDetailsLoaderComponent } from './product-item-details-loader.component';
import { ProductItemLoaderComponent } from './product-item-loader.component';
import { ThemeService } from '../../services-api/users/theme.service';
import { WidgetLoaderComponent } from './widget-loader.component';

/** Records the values of its inputs. */
@Component({
  template: `{{ device()?.id ?? widget()?.type }} in {{ group()?.id }}, {{ displayNames() }},
    {{ color() }}`,
})
class TileComponent {
  /**
   * Inputs that were not given leave their place in the text empty, and the widget's type is only
   * printed if there is no device.
   */
  readonly device = input<Device>();
  readonly group = input<{ id: string } | null>();
  readonly widget = input<Widget>();
  readonly displayNames = input<boolean>();
  readonly color = input<string>();
}

/**
 * The stub has no input `unheardOf`, so this is a parameter that `chooseView` has to drop.
 */
const tile = { component: 'tile', parameters: { color: 'red', unheardOf: 1 } };
const icons = { default: {} };
const colors = { color: 'red', borderColorOn: 'red', borderColorOff: 'grey' };
/**
 * `STRANGE` names a view that is never registered. `SEQUENCE` replaces the parameters of `tile` as
 * a whole, so it passes no color.
 */
const theme: Partial<Theme> = {
  id: 'plain',
  devices: {
    LIGHT: { item: tile, details: tile, menu: tile, icons, colors },
    SEQUENCE: {
      item: { ...tile, parameters: { displayNames: false } },
      details: tile,
      icons,
      colors,
    },
    STRANGE: { item: { component: 'gone' }, icons, colors },
  },
  widgets: {
    LIGHT_WIDGET: tile,
    FEATURE: {
      parameters: { color: 'blue' },
      WEATHER_FORECAST_WIDGET: {
        component: 'tile',
        icon: 'tn-icon-calendar',
        colors: { borderColor: 'red', borderColorOff: 'grey' },
      },
    },
  },
};

describe('loaders', () => {
  const devices = new Map<string, Device>();

  beforeEach(() => {
    // `new` starts with null, like a device whose information has not arrived yet.
    for (const [id, information] of Object.entries({
      lamp: { deviceType: 'LIGHT' },
      'good-night': { automationType: 'SEQUENCE' },
      stranger: { deviceType: 'STRANGE' },
      new: null,
    })) {
      // Replaces the devices of the previous test, which may have changed them.
      devices.set(id, new Device(id, information));
    }
    const get = (id?: string) => (id ? { id } : null);
    TestBed.configureTestingModule({
      providers: [
        { provide: ThemeService, useValue: { current: of(theme) } },
        {
          provide: DeviceService,
          useValue: { get: (id: string) => devices.get(id), isMissing: () => of(false) },
        },
        { provide: GroupService, useValue: { get } },
        {
          provide: ActivatedRoute,
          useValue: { outlet: 'actions', paramMap: of(new Map([['deviceId', 'lamp']])) },
        },
        { provide: TabletService, useValue: {} },
        { provide: PopInService, useValue: {} },
      ],
    });
    // The real registry is used, so a key that is not registered here, such as `gone`, yields no
    // view.
    TestBed.inject(ComponentRegistryService).register('tile', TileComponent);
  });

  function show(type: Type<unknown>, inputs: Record<string, unknown>) {
    const fixture = TestBed.createComponent(type);
    // Changes the inputs of the existing loader, so that a test can see what remains from the
    // device before.
    const give = (inputs: Record<string, unknown>) => {
      setInputs(fixture, inputs);
      return text();
    };
    // Renders before reading, then reduces each run of white space to one blank, as the line
    // breaks in the stub's template would otherwise show up in the expected strings.
    const text = () => {
      fixture.detectChanges();
      return fixture.nativeElement.textContent.replace(/\s+/g, ' ').trim();
    };
    give(inputs);
    return { fixture, give, text };
  }

  it('pass the options of the list to a tile, unless the theme overrides them', () => {
    const { fixture, give, text } = show(ProductItemLoaderComponent, {
      deviceId: 'lamp',
      groupId: 'hall',
    });
    // `true` is the loader's own default for `displayNames`, and `red` comes from the theme.
    expect(text()).toBe('lamp in hall, true, red');
    // Here the theme's `false` wins over that default, while the group and the color are empty.
    expect(give({ deviceId: 'good-night', groupId: undefined })).toBe('good-night in , false,');
    expect(fixture.nativeElement.dataset.qmComponentItem).toBe('good-night');
  });

  it('keep a tile until there is another, but never the details of another device', () => {
    const item = show(ProductItemLoaderComponent, { deviceId: 'lamp' });
    const details = show(ProductItemDetailsLoaderComponent, { infos: { deviceId: 'lamp' } });
    expect(details.text()).toContain('lamp');

    // There is no view for `stranger`. The tile loader then leaves its last view in place, whereas
    // the details loader takes over the undefined view and goes blank.
    expect(item.give({ deviceId: 'stranger' })).toContain('lamp');
    expect(details.give({ infos: { deviceId: 'stranger' } })).toBe('');
    expect(item.give({ deviceId: 'new' })).toContain('lamp');
    expect(details.give({ infos: { deviceId: 'new' } })).toBe('');

    // Supplies the type for which both loaders have been waiting since they were given `new`.
    devices.get('new')!.receive({ deviceType: 'LIGHT' });
    expect(item.text()).toContain('new');
    expect(details.text()).toContain('new');
  });

  it('keep the first inputs of a tile while its device is still loading', () => {
    const { give, text } = show(ProductItemLoaderComponent, { deviceId: 'new', groupId: 'hall' });
    // The type of `lamp` is known, but the loader is still waiting for `new` and passes over this
    // change, so nothing is shown.
    expect(give({ deviceId: 'lamp' })).toBe('');
    devices.get('new')!.receive({ deviceType: 'LIGHT' });
    expect(text()).toContain('new in hall');
  });

  it.each([
    ['tile', ProductItemLoaderComponent, { deviceId: 'lamp' }],
    ['menu', ContextMenuLoaderComponent, {}],
  ])('keep their %s while its device changes', (_, type, inputs) => {
    const { fixture, text } = show(type, inputs);
    // Angular names the element of a component without a selector `ng-component`, so this finds
    // the stub.
    const view = () => fixture.nativeElement.querySelector('ng-component');
    const before = view();
    expect(before).not.toBeNull();
    devices.get('lamp')!.takeReport({ isOn: true });
    text();
    // Compares the element itself, not its text: a view created anew would look the same but fail
    // here.
    expect(view()).toBe(before);
  });

  // The first two rows print the widget's type because no device is passed on. `blue` comes from
  // the parameters shared by all `FEATURE` widgets, as the forecast's entry has none. The last two
  // have no entry in the theme and stay empty.
  it.each([
    [{ type: 'LIGHT_WIDGET', deviceId: 'lamp' }, 'LIGHT_WIDGET in , , red'],
    [{ type: 'FEATURE', featureType: 'WEATHER_FORECAST_WIDGET' }, 'FEATURE in , , blue'],
    [{ type: 'FEATURE', featureType: 'CLOCK_WIDGET' }, ''],
    [{ type: 'CLOCK_WIDGET' }, ''],
  ])('find the view of the widget %j', (widget, expected) => {
    expect(show(WidgetLoaderComponent, { widget }).text()).toBe(expected);
  });
});
