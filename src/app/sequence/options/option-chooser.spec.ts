/*
 * Runs the choosers for triggers and conditions against the real theme options and a simulated
 * box. A `BehaviorSubject` takes the place of the stored sequence: `open` shows a page that reads
 * from it and writes each choice back, and `rowText` renders the stored element as the editor's
 * row. The tests thus follow a choice from the tap to the record, and from there to the wording
 * and to a newly opened page. The last table tests `isOffered` directly.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, of } from 'rxjs';
import english from '../../../../assets/i18n/en.json';
import { checkShapes } from '../../../../demo/rules/sequence-shapes';
import { options } from '../../../../theme/options/options';
import { OptionEntry, Theme } from '../../../../theme/theme';
import { themeDocument } from '../../../../theme/theme-document';
import { themes } from '../../../../theme/themes';
import { provideViews } from '../../../testing/provide-views';
import { setInputs } from '../../../testing/set-inputs';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { appConfiguration } from '../../app-configuration';
import { Device } from '../../services-api/devices/device';
import { DeviceService } from '../../services-api/devices/device.service';
import { ThemeService } from '../../services-api/users/theme.service';
import { SequenceDeviceConditionsLineComponent } from '../conditions/sequence-device-conditions-line.component';
import { SequenceOptionsConditionsComponent } from '../conditions/sequence-options-conditions.component';
import { RowValidation } from '../editor/row-validation';
import { SequenceInformation, unfoldConditions } from '../sequence-elements';
import { SequenceDeviceTriggersLineComponent } from '../triggers/sequence-device-triggers-line.component';
import { SequenceOptionsTriggersComponent } from '../triggers/sequence-options-triggers.component';
import { isOffered } from './offer';

type List = 'triggers' | 'conditions';

const ID = 'fim:device:garden.greenhouse';
/**
 * The test cases are built from this table, so a type added to the theme is tested without changes
 * here.
 */
const table = options(themes['monochromatic']).options!;
const theme = { ...themeDocument(themes['monochromatic']), devices: table } as Theme;
/**
 * Section titles stand among the options but have no radio button. Left in, they would shift the
 * indexes that the tests use for clicking.
 */
const isPickable = ({ component }: OptionEntry) => component !== 'sequence-section-title';

describe('choosing a trigger or a condition', () => {
  let device: Device;
  let record: BehaviorSubject<SequenceInformation>;

  beforeEach(async () => {
    const box = new TestBox();
    TestBed.configureTestingModule({
      providers: [provideViews(), { provide: ThemeService, useValue: { current: of(theme) } }],
    });
    connectTo(box);
    TestBed.inject(TranslateService).setTranslation('en', english);
    await box.login();
    await wait();
    // The non-null assertion relies on the login and the wait above, after which the device is
    // known.
    device = TestBed.inject(DeviceService).get(ID)!;
    await wait(100);
    record = new BehaviorSubject<SequenceInformation>({
      itemName: '',
      triggers: [],
      conditions: [],
      actions: [],
    });
  });

  function show(view: Type<unknown>, inputs: Record<string, unknown>) {
    const fixture = TestBed.createComponent(view);
    setInputs(fixture, inputs);
    fixture.detectChanges();
    return fixture;
  }

  /** The page of one element. */
  function open(list: List, type: string, id = 'mine') {
    // A type in the app's configuration is opened as a feature. For any other, a report changes
    // the type of the one test device, so that it can serve for all types.
    const isFeature = type in appConfiguration.features;
    if (!isFeature) device.takeReport({ deviceType: type });
    const inputs = {
      ...(isFeature ? { feature: type } : { device }),
      sequenceInformation$: record,
    };
    const fixture =
      list === 'triggers'
        ? show(SequenceOptionsTriggersComponent, { ...inputs, triggerId: id })
        : show(SequenceOptionsConditionsComponent, { ...inputs, conditionId: id });
    // The cast lets the same lines subscribe to `triggersChange` or `conditionsChange`, depending
    // on `list`.
    const chooser = fixture.componentInstance as SequenceOptionsTriggersComponent & object;
    // Closes the loop: without it, a choice wouldn't reach the record, and a page opened later
    // would find nothing.
    chooser[`${list}Change` as 'triggersChange'].subscribe((elements) =>
      record.next({ ...record.value, [list]: elements }),
    );
    // Renders and queries again at each call, since the buttons can change after a click or a
    // report.
    const radios = () => {
      fixture.detectChanges();
      return [
        ...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>(
          'das-device-action-head button',
        ),
      ];
    };
    // Gives -1 if no button is checked.
    const chosen = () => radios().findIndex((one) => one.getAttribute('aria-checked') === 'true');
    return { radios, chosen, close: () => fixture.destroy() };
  }

  // Words only the first element of the list, so the tests that use it keep the tested element
  // there.
  function rowText(list: List): string {
    const [[trigger], [condition]] = [record.value.triggers, record.value.conditions];
    const fixture =
      list === 'triggers'
        ? show(SequenceDeviceTriggersLineComponent, { trigger })
        : show(SequenceDeviceConditionsLineComponent, {
            conditionWithInformation: { condition, uid: condition.configuration.uid },
          });
    const text = fixture.nativeElement.querySelector('.words').textContent;
    fixture.destroy();
    return text;
  }

  // Makes one case for each list that has options. `LIGHT` has both kinds and so gives two cases,
  // one for triggers and one for conditions.
  const cases = Object.entries(table).flatMap(([type, lists]) =>
    (['triggers', 'conditions'] as const).flatMap((list) =>
      lists[list]?.length ? [[list, type] as const] : [],
    ),
  );

  it.each(cases)(
    'stores, words and finds again all %s of %s',
    (list, type) => {
      const entries = table[type][list]!.filter(isPickable);
      for (const { conditionParam, conditionValue } of entries.map((one) => one.parameters)) {
        // Makes the options applicable before the page opens. Where an option names no value,
        // `isOffered` accepts anything but null and undefined, so 1 will do.
        if (conditionParam) device.takeReport({ [conditionParam]: conditionValue ?? 1 });
      }
      const page = open(list, type);
      expect(page.radios()).toHaveLength(entries.length);

      // The page stays open during the loop. Each click therefore has to replace the element of
      // the click before, which is why the list must keep a length of one.
      const texts = entries.map((_, index) => {
        page.radios()[index].click();
        const { triggers, conditions } = record.value;
        expect(record.value[list]).toHaveLength(1);
        checkShapes(triggers as never, conditions as never, []);
        const known = { device: () => device.information.value, homeStatus: () => null };
        // An element just written by the page mustn't count as one that the editor has to rewrite.
        expect(new RowValidation(record.value, theme, known).needsWriting).toBe(false);

        // The second page knows only the record, so a matching index proves that the stored values
        // are enough to find the option again.
        const again = open(list, type);
        expect(again.chosen()).toBe(index);
        again.close();
        return rowText(list);
      });
      // Detects untranslated keys and raw values. 'Turns off' passes, while a key such as
      // `SEQUENCES.NEXT` fails because of its capitals.
      const isPlain = (text: string) =>
        !!text && !/[A-Z]{3}|_|undefined|true|false|--|\[/.test(text);
      // Comparing the rejected texts with an empty list makes a failure print them.
      expect(texts.filter((text) => !isPlain(text))).toEqual([]);
      // Two options with the same words couldn't be told apart in the editor.
      expect(new Set(texts).size).toBe(texts.length);
    },
    30_000,
  );

  // Each row holds the list, the type, the index of the option, the expected configuration and the
  // words in the editor's row.
  it.each([
    [
      'triggers',
      'LIGHT',
      1,
      { property: 'isOn', uid: ID, edgeOperator: 'FALLING', thresholdValue: 'false' },
      'Turns off',
    ],
    [
      'triggers',
      'HUMIDITY',
      0,
      { property: 'humidity', uid: ID, edgeOperator: 'RISING', thresholdValue: '0' },
      'Humidity rises above 0 %',
    ],
    [
      'triggers',
      'SHUTTER',
      0,
      { property: 'openState', uid: ID, thresholdValue: 'FULLY_OPEN' },
      'Becomes Open',
    ],
    [
      'conditions',
      'TEMPERATURE',
      1,
      { uid: ID, operator: '<', property: 'temperature', value: '-20' },
      'Temperature: is below -20 °C',
    ],
    [
      'conditions',
      'PRESENCE_SIMULATION',
      0,
      { operator: '==', property: 'enabled', value: 'true' },
      'Is enabled',
    ],
  ] as const)('writes one of the %s of %s', (list, type, index, configuration, text) => {
    open(list, type).radios()[index].click();
    // The strict comparison also fails for keys that are present but undefined. The shutter's
    // trigger, for example, mustn't have an `edgeOperator` key at all.
    expect(record.value[list][0].configuration).toStrictEqual(configuration);
    expect(rowText(list)).toBe(text);
  });

  it("keeps the user's own choice while the station doesn't report its property", () => {
    device.takeReport({ deviceType: 'WEATHER_STATION', isRaining: true });
    open('triggers', 'WEATHER_STATION').radios()[0].click();
    // For null, `isOffered` returns false, so the one button that remains is there because of the
    // stored choice.
    device.takeReport({ isRaining: null });
    const page = open('triggers', 'WEATHER_STATION');
    expect([page.radios().length, page.chosen()]).toEqual([1, 0]);
  });

  it('changes a nested condition of an older sequence in its place', () => {
    const isOn = (id: string) => ({
      id,
      type: 'DEVICE_CONDITION',
      configuration: { uid: ID, operator: '==', property: 'isOn', value: 'true' },
    });
    const nested = { conditions: [isOn('mine'), isOn('other')] };
    record.next({
      ...record.value,
      conditions: [
        { type: 'LOGICAL_CONDITION', configuration: {}, configurationConditions: nested },
      ],
    });
    const page = open('conditions', 'LIGHT');
    expect(page.chosen()).toBe(0);
    page.radios()[1].click();
    // Saving flattens the list: the enclosing logical condition is gone, but the ids and the order
    // are kept, and only the first value has changed.
    expect(
      record.value.conditions.map(({ id, configuration }) => [id, configuration.value]),
    ).toEqual([
      ['mine', 'false'],
      ['other', 'true'],
    ]);
  });

  it('changes just one of two equal conditions that have no id', () => {
    const configuration = { uid: ID, operator: '==', property: 'isOn', value: 'true' };
    const isOn = { type: 'DEVICE_CONDITION', configuration };
    // The same object stands here twice, so neither an id nor object identity can tell the two
    // apart.
    record.next({ ...record.value, conditions: [isOn, isOn] });
    // `unfoldConditions` supplies the id by which the page addresses the second one.
    const page = open('conditions', 'LIGHT', unfoldConditions(record.value.conditions)[1].id);
    expect(page.chosen()).toBe(0);
    // The second value becomes 'false', then 'true', then 'false' again. After the middle click
    // both conditions are equal once more, and the third click must still change the second one.
    for (const index of [1, 0, 1]) page.radios()[index].click();
    const { conditions } = record.value;
    expect(conditions.map(({ configuration }) => configuration.value)).toEqual(['true', 'false']);
    checkShapes([], conditions as never, []);
  });

  it('lets the record move the choice only after three seconds of quiet', async () => {
    const page = open('triggers', 'TEMPERATURE');
    page.radios()[0].click();
    const older = record.value;
    page.radios()[1].click();
    // Brings back the state from before the second click, as a late report would.
    record.next(older);
    // The two waits enclose the limit: after 2900 ms the user's choice still holds, and after 3100
    // ms the record has taken over.
    await wait(2900);
    expect(page.chosen()).toBe(1);
    await wait(200);
    expect(page.chosen()).toBe(0);
  });

  // The rows pin the order of the checks. An undefined field is refused even without a value to
  // compare. A `conditionValue` of false counts as none, so any reported value is enough. The
  // comparison is strict, so 'true' doesn't equal true. Beside a `conditionValue`, the inverse
  // value alone decides, which accepts 'C' and refuses 'B'; without one, it isn't consulted, so
  // 'B' is accepted.
  it.each([
    [{}, undefined, false],
    [{ conditionValue: false }, true, true],
    [{ conditionValue: true }, 'true', false],
    [{ conditionValue: 'A', conditionValue2: 'B' }, 'B', true],
    [{ conditionValue: 'A', conditionValueInverse: 'B' }, 'C', true],
    [{ conditionValue: 'A', conditionValueInverse: 'B' }, 'B', false],
    [{ conditionValueInverse: 'B' }, 'B', true],
  ])('offers %o where the device has %s: %s', (rule, field, expected) => {
    const entry = { component: '', parameters: { property: '', conditionParam: 'field', ...rule } };
    expect(isOffered(entry, { field })).toBe(expected);
  });
});
