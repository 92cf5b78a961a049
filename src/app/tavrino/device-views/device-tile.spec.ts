/*
 * Tests how a tile nested through `partOf` gets its options from the tile or widget around it. The
 * inner tile prints what its methods return, so one comparison of text covers own inputs,
 * inherited ones and defaults. The stubbed services hand out the same device and group whatever id
 * they are asked for.
 */
import { Component, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { setInputs } from '../../../testing/set-inputs';
import { FirebaseAnalyticsService } from '../../firebase-analytics.service';
import { Device } from '../../services-api/devices/device';
import { DeviceService } from '../../services-api/devices/device.service';
import { GroupService } from '../../services-api/groups/group.service';
import { TabletService } from '../../tablet.service';
import { DashboardService } from '../services/dashboard.service';
import { DeviceTile } from './device-tile';
import { DeviceWidget } from './device-widget';

@Component({
  selector: 'tn-inner',
  template: `{{ information()?.itemName }} in {{ group()?.id }}, {{ color() }} {{ borderColorOn() }}
    {{ displayNames() ? 'named' : '' }} {{ isWidget() ? 'widget' : '' }}
    {{ noActionOnClick() ? 'idle' : '' }}`,
})
class InnerComponent extends DeviceTile {}

/**
 * The inner tile's own blue must win over the red that the outer tile receives.
 */
@Component({ imports: [InnerComponent], template: '<tn-inner [partOf]="this" color="blue" />' })
class TileComponent extends DeviceTile {}

/**
 * No colour is set here, so the outer red has to come through.
 */
@Component({ imports: [InnerComponent], template: '<tn-inner [partOf]="this" />' })
class WidgetComponent extends DeviceWidget {}

describe('a tile that is part of another view', () => {
  const device = new Device('lamp');
  const group = { id: 'hall' };
  const widget = { deviceId: 'lamp', groupId: 'hall' };

  // The second row gives no group, so `group()` ends as null and nothing follows "in". In the
  // third, the group comes from the stored widget, and having a widget as its outer view turns the
  // inner tile's names off and `isWidget` on.
  it.each<[Type<unknown>, object, string]>([
    [TileComponent, { device, group }, 'in hall, blue gold named'],
    [TileComponent, { device, displayNames: false, noActionOnClick: true }, 'in , blue gold idle'],
    [WidgetComponent, { widget }, 'in hall, red gold widget'],
  ])('takes over what it is not given itself, and follows the device: %#', (type, inputs, rest) => {
    TestBed.configureTestingModule({
      providers: [
        { provide: DeviceService, useValue: { get: () => device } },
        { provide: GroupService, useValue: { get: () => group } },
        ...[FirebaseAnalyticsService, TabletService, DashboardService].map((provide) => ({
          provide,
          useValue: {},
        })),
      ],
    });
    const fixture = TestBed.createComponent(type);
    setInputs(fixture, { color: 'red', borderColorOn: 'gold', ...inputs });

    // The second name arrives after the first rendering, so it shows only if the inner tile
    // follows the device's `information`.
    for (const itemName of ['Lamp', 'Lantern']) {
      device.information.next({ itemName });
      fixture.detectChanges();
      const text = fixture.nativeElement.textContent.replace(/\s+/g, ' ').trim();
      expect(text).toBe(`${itemName} ${rest}`);
    }
  });
});
