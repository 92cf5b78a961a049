/*
 * Checks how values of generic devices are validated, formatted, shown and entered. The rules and
 * the pipe are tested as plain objects, without Angular's injector; one `rules` instance serves
 * all rows, since the service keeps no state. `ValueInputComponent` is rendered anew for each row
 * and used through its buttons and its field, so those tests depend on the template too.
 */
import { TestBed } from '@angular/core/testing';
import { provideViews } from '../../../testing/provide-views';
import { setInputs } from '../../../testing/set-inputs';
import { UserConventionsService } from '../format/user-conventions.service';
import { BooleanPipe } from './boolean.pipe';
import { GenericDeviceService } from './generic-device.service';
import { ValueInputComponent } from './value-input.component';

describe('the rules of typed values', () => {
  const rules = new GenericDeviceService();

  // `onward` and `kickoff` guard the group around the pattern: with bare anchors, `^on|off$` would
  // accept both. `a)|(b` would compile inside the group, as `^(?:a)|(b)$`, and find a match in
  // `ab`, so it has to be refused by itself first. The last rows for DATE and TIME pass only
  // because the input is formatted before it is matched. Without input, STRING is tested as an
  // empty text, whereas BOOLEAN, DATE and TIME fail even with `.*`.
  it.each([
    ['STRING', '.*', null, true],
    ['STRING', '.+', '', false],
    ['STRING', 'on|off', 'off', true],
    ['STRING', 'on|off', 'onward', false],
    ['STRING', 'on|off', 'kickoff', false],
    ['STRING', undefined, 'anything', true],
    ['STRING', '(', '(', false],
    ['STRING', 'a)|(b', 'ab', false],
    ['DECIMAL', '\\d+(\\.\\d+)?', '12.5', true],
    ['DECIMAL', '\\d+(\\.\\d+)?', '12,5', false],
    ['BOOLEAN', '.*', '', false],
    ['BOOLEAN', '.*', 'yes', false],
    ['BOOLEAN', 'true|false', 'false', true],
    ['BOOLEAN', '[01]', '1', true],
    ['DATE', '.*', '', false],
    ['DATE', '2024/03/05', '2024-03-05', true],
    ['TIME', '.*', null, false],
    ['TIME', '07:05:00', '2024-03-05T07:05:00', true],
  ])('%s with the pattern %s takes %j: %s', (type, regex, input, isValid) => {
    expect(rules.isValidInput(input, regex, type)).toBe(isValid);
  });

  // Only texts that begin with a full date are parsed, so `07:05:00` comes back as it was. The
  // spaces and the final zero of ` 12.50` show that nothing is trimmed or rounded.
  it.each([
    ['DATE', '2024-03-05', '2024/03/05'],
    ['DATE', '2024/03/05', '2024/03/05'],
    ['TIME', '07:05:00', '07:05:00'],
    ['TIME', 'abc', 'abc'],
    ['DECIMAL', ' 12.50', ' 12.50'],
    ['STRING', '2024-03-05', '2024-03-05'],
    ['STRING', null, ''],
  ])('sends the %s %j as %j', (type, input, sent) => {
    expect(rules.formatValueByType(input, type)).toBe(sent);
  });

  // dayjs turns `2023/02/29` into March 1, so only the comparison with the formatted date exposes
  // it. `Invalid Date` needs the separate validity check, because an invalid dayjs object formats
  // to that very text.
  it('takes only real days with slashes for dates', () => {
    const texts = ['2024/02/29', '2023/02/29', '2024/2/9', '2024-02-09', 'Invalid Date', null];
    expect(texts.filter((text) => rules.isDate(text))).toEqual(['2024/02/29']);
  });

  // `007` isn't valid JSON, so it keeps its zeros. `[1,2]` is, but converts to NaN, and so is
  // shown as it came.
  it.each([
    ['true', '1'],
    ['false', '0'],
    ['21.50', '21.5'],
    ['007', '007'],
    ['[1,2]', '[1,2]'],
    ['', '--'],
    [null, '--'],
  ])('shows %j as %s', (value, shown) => {
    expect(new BooleanPipe().transform(value)).toBe(shown);
  });

  // The second button is the one for on, as `flags` lists off first. Its texts are tried in the
  // order `true`, `1`: `[01]` refuses the first and gets the second, and without a pattern the
  // first wins.
  it.each([
    ['[01]', '1'],
    ['true|false', 'true'],
    [undefined, 'true'],
  ])('enters a flag as the pattern %s wants it', (regex, text) => {
    TestBed.configureTestingModule({ providers: [provideViews()] });
    const fixture = TestBed.createComponent(ValueInputComponent);
    setInputs(fixture, { valueType: 'BOOLEAN', regex });
    fixture.nativeElement.querySelectorAll('button')[1].click();
    expect(fixture.componentInstance.value()).toBe(text);
  });

  // Both spellings of a flag have to mark the same key, and an empty value must mark neither, so
  // that it doesn't look like false.
  it.each([
    ['true', [false, true]],
    ['1', [false, true]],
    ['0', [true, false]],
    ['', [false, false]],
  ])('marks the key for a flag stored as "%s"', (value, marked) => {
    TestBed.configureTestingModule({ providers: [provideViews()] });
    const fixture = TestBed.createComponent(ValueInputComponent);
    setInputs(fixture, { valueType: 'BOOLEAN', value });
    const keys = [...fixture.nativeElement.querySelectorAll('button')] as HTMLElement[];
    expect(keys.map((key) => key.ariaPressed === 'true')).toEqual(marked);
  });

  it.each([
    ['DECIMAL', '12,5', '12.5'],
    ['DECIMAL', '12.5', '12.5'],
    ['STRING', '12,5', '12,5'],
  ])(
    'takes a German %s typed as %s for %s, and leaves the field as it is',
    (type, typed, value) => {
      const user = { decimalSign: () => ',' };
      TestBed.configureTestingModule({
        providers: [provideViews(), { provide: UserConventionsService, useValue: user }],
      });
      const fixture = TestBed.createComponent(ValueInputComponent);
      setInputs(fixture, { valueType: type, value: '20.5' });
      const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
      expect(field.value).toBe(type === 'DECIMAL' ? '20,5' : '20.5');

      field.value = typed;
      field.dispatchEvent(new Event('input'));
      fixture.detectChanges();
      // A typed `12.5` must stay in the field, although the value converted for display would read
      // `12,5`. This works because `type` sets `text` after `value`, which overrides the text
      // derived from it.
      expect([fixture.componentInstance.value(), field.value]).toEqual([value, typed]);
    },
  );
});
