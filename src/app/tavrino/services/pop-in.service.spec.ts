/*
 * Drives the service with fake toast and alert controllers that list what is shown, and checks the
 * texts, the buttons and the isPopInActive flag. The flag isn't a plain mirror of the open
 * overlays: it can be false while a toast is still visible and true after a dialog was cancelled,
 * so the tests look at both.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { AlertController, ToastController } from '../../../platform/overlays';
import { AppWindow } from '../../../platform/app-window';
import { FakeOverlays } from '../../../testing/fake-overlays';
import { RealTimeService } from '../../services-api/connection/real-time.service';
import { PopInService } from './pop-in.service';

describe('PopInService', () => {
  const toasts = new FakeOverlays();
  const alerts = new FakeOverlays();
  const appWindow = { exit: vi.fn() };
  const realTime = { closeConnection: vi.fn() };
  let popIns: PopInService;

  beforeEach(() => {
    // The fakes are shared by all tests, so what one left open must not count in the next.
    toasts.shown = [];
    alerts.shown = [];
    appWindow.exit.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({ lang: 'en' }),
        { provide: ToastController, useValue: toasts },
        { provide: AlertController, useValue: alerts },
        { provide: AppWindow, useValue: appWindow },
        { provide: RealTimeService, useValue: realTime },
      ],
    });
    TestBed.inject(TranslateService).setTranslation('en', {
      50230: 'Too many sequences',
      SERVER_ERROR: 'Something went wrong',
    });
    popIns = TestBed.inject(PopInService);
  });

  // Only 50230 has a translation. For 403 the lookup returns the key itself, by which the service
  // recognises an unknown code and falls back to the general message.
  it.each([
    [50230, 'Too many sequences'],
    [403, 'Something went wrong'],
    ['no number', 'Something went wrong'],
  ])('tells what error %s means', async (code, message) => {
    popIns.showAPIError(code);

    await vi.waitFor(() => expect(toasts.shown).toHaveLength(1));
    expect(toasts.shown[0].options).toMatchObject({ message, buttons: [{ text: 'X' }] });
  });

  it('shows messages that disappear by themselves', async () => {
    popIns.showMessage('SERVER_ERROR');

    await vi.waitFor(() => expect(toasts.shown).toHaveLength(1));
    expect(toasts.shown[0].options).toMatchObject({ buttons: [] });
    // Without a button, the duration is what closes it.
    expect(toasts.shown[0].options.duration).toBeGreaterThan(0);
  });

  it('is active until the first of several toasts closes', async () => {
    await popIns.createToast('One');
    await popIns.createToast('Two');
    expect(popIns.isPopInActive.value).toBe(true);

    // Closing either toast clears the flag, here while the second one is still shown.
    await toasts.shown[0].dismiss();

    expect(toasts.shown).toHaveLength(1);
    expect(popIns.isPopInActive.value).toBe(false);
  });

  it('shows one toast for the same message', async () => {
    for (const message of ['One', 'Two', 'One']) await popIns.createToast(message);
    // The second One is shown and the first is dismissed, so the survivor comes after Two.
    expect(toasts.shown.map(({ options }) => options.message)).toEqual(['Two', 'One']);
  });

  it('runs what the user confirms, and is active from the call on', async () => {
    // The flag is cleared only after the confirmed action has run.
    const remove = vi.fn(() => expect(popIns.isPopInActive.value).toBe(true));
    const asked = popIns.showAlertModal(remove, '', 'Delete?', 'Keep', 'Delete');
    // Checked before the await, since the flag has to be set before the dialog is created.
    expect(popIns.isPopInActive.value).toBe(true);
    await asked;
    expect(alerts.shown[0].options.header).toBeUndefined();

    await alerts.shown[0].tap('Delete');

    expect(remove).toHaveBeenCalledOnce();
    expect(popIns.isPopInActive.value).toBe(false);
  });

  it('stays active after a cancelled question, and the back button still works', async () => {
    const remove = vi.fn();
    await popIns.showAlertModal(remove, null, 'Delete?', 'Keep', 'Delete');
    // The cancel button has no handler here, so nothing clears the flag.
    await alerts.shown[0].tap('Keep');
    expect(remove).not.toHaveBeenCalled();
    expect(popIns.isPopInActive.value).toBe(true);

    // The service asks the controllers for an open overlay instead of reading the flag, which
    // would make it try to close a dialog that is gone.
    await popIns.handleBackButton();

    expect(alerts.shown[0].options.message).toBe('BACK_BUTTON_MESSAGE');
  });

  it('asks before the app is left, and closes the question at a second press', async () => {
    await popIns.handleBackButton();
    expect(alerts.shown).toHaveLength(1);
    expect(popIns.isPopInActive.value).toBe(true);

    await popIns.handleBackButton();

    expect(alerts.shown).toHaveLength(0);
    expect(popIns.isPopInActive.value).toBe(false);
    expect(appWindow.exit).not.toHaveBeenCalled();
  });

  it('closes the connection before the app', async () => {
    await popIns.handleBackButton();
    await alerts.shown[0].tap('BACK_BUTTON_OK');
    expect(realTime.closeConnection).toHaveBeenCalledBefore(appWindow.exit);
    expect(appWindow.exit).toHaveBeenCalledOnce();
  });
});
