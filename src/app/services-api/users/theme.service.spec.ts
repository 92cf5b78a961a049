/*
 * Checks that a theme is emitted when its id changes, and that neither other settings nor a second
 * login repeat it.
 */
import { TestBed } from '@angular/core/testing';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { ThemeService } from './theme.service';

const SETTINGS = 'fim:users:settings:home';

describe('ThemeService', () => {
  it('tells of another theme, but not of the user’s other settings', async () => {
    const box = new TestBox();
    connectTo(box);
    const change = (itemData: object) => box.home.change(box.home.get(SETTINGS), { itemData });
    const themes: string[] = [];
    TestBed.inject(ThemeService).current.subscribe(({ id }) => themes.push(id));
    await box.login();
    await wait();

    // No theme is stored yet, so the default one counts; changing just the unit leaves its id the
    // same.
    change({ speedUnit: 'm/s' });
    change({ speedUnit: 'km/h', currentTheme: 'multicolour' });
    change({ speedUnit: 'm/s', currentTheme: 'multicolour' });
    await box.login();
    await wait();
    expect(themes).toEqual(['monochromatic', 'multicolour']);
  });
});
