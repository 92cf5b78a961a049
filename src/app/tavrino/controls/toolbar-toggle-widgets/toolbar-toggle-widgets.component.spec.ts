/*
 * Checks that the chosen view is stored and read again by a new component, separately for each
 * storage key.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { providePlatform } from '../../../../platform/provide-platform';
import { provideGestures } from '../../gestures/provide-gestures';
import { ToolbarToggleWidgetsComponent } from './toolbar-toggle-widgets.component';

it('opens with icons at first, and later with the view chosen last on that screen', async () => {
  TestBed.configureTestingModule({
    providers: [provideGestures(), provideTranslateService({ lang: 'en' }), providePlatform()],
  });

  const open = async (storageName: string) => {
    const views: string[] = [];
    const fixture = TestBed.createComponent(ToolbarToggleWidgetsComponent);
    // Must precede the first change detection, in which `ngOnInit` reads this required input. The
    // subscription must too, or it could miss the first view.
    fixture.componentRef.setInput('storageName', storageName);
    fixture.componentInstance.viewSelected.subscribe((view) => views.push(view));
    fixture.detectChanges();
    await vi.waitFor(() => expect(views).toHaveLength(1));
    return { views, page: fixture.nativeElement as HTMLElement };
  };

  const { views, page } = await open('my_energy_icon_view');
  page.querySelector<HTMLElement>('[aria-pressed=false]')!.click();
  // The second view is emitted only after it has been stored, so the next component can already
  // read it.
  await vi.waitFor(() => expect(views).toEqual(['icons', 'widgets']));
  expect((await open('my_energy_icon_view')).views).toEqual(['widgets']);
  // Another key has no stored choice and falls back to icons.
  expect((await open('my_alarms_icon_view')).views).toEqual(['icons']);
});
