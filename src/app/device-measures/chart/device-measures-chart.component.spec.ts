/*
 * Tests when an open chart loads and draws, with a simulated box and the drawing itself replaced.
 * Each test opens the component with a scale it can change, lets time pass and compares the total
 * of history requests. The host's busy attribute tells whether loading has ended.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, of } from 'rxjs';
import { providePlatform } from '../../../platform/provide-platform';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { appConfiguration } from '../../app-configuration';
import { PageState } from '../../panes/page-state';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { ChartCanvas } from './chart-canvas';
import { DeviceMeasuresChartComponent } from './device-measures-chart.component';

/**
 * The component checks for idleness every 10 seconds, so a refresh may come that much after the
 * configured time.
 */
const IDLE = appConfiguration.refreshChartTime + 10_000;

describe('an open chart', () => {
  let box: TestBox;
  let scale$: BehaviorSubject<string>;
  const windows = () => box.requests.filter((line) => line.includes('getEnergyHistory')).length;

  beforeEach(async () => {
    [box, scale$] = [new TestBox(), new BehaviorSubject('DAY')];
    const draw = vi.spyOn(ChartCanvas.prototype, 'draw').mockReturnValue();
    onTestFinished(() => draw.mockRestore());
    TestBed.configureTestingModule({
      providers: [providePlatform(), provideTranslateService({ lang: 'en' }), PageState],
    });
    connectTo(box);
    await box.login();
    await wait();
  });

  async function open(): Promise<HTMLElement> {
    const fixture = TestBed.createComponent(DeviceMeasuresChartComponent);
    const inputs = {
      deviceId: 'fim:device:basement.utility-room.electricity',
      measureId: 'fim:measure:electricity',
      deviceMeasureTypeObservable: scale$,
      currentGraphicDatasObservable: of({ currentMeasure: 'KWH' }),
    };
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    await wait(4000);
    // Brings the state reached during the wait into the DOM, without which `aria-busy` would be
    // outdated.
    fixture.detectChanges();
    return fixture.nativeElement;
  }

  it('reloads when left alone, but neither in use nor covered', async () => {
    const chart = await open();
    await wait(IDLE);
    expect(windows()).toBe(2);

    await wait(IDLE / 2);
    chart.click();
    // By now 1.4 idle periods have passed since the last load, but only 0.9 since the click, which
    // restarted the count.
    await wait(IDLE * 0.9);
    expect(windows()).toBe(2);

    const { shown } = TestBed.inject(PageState);
    shown.set(false);
    await wait(2 * IDLE);
    expect(windows()).toBe(2);
    shown.set(true);
    // Long enough for the next idle check, which finds the chart shown again and overdue.
    await wait(11_000);
    expect(windows()).toBe(3);
  });

  it('loads each scale at once, and draws only one that has stood for a moment', async () => {
    await open();
    const draw = vi.mocked(ChartCanvas.prototype.draw).mockClear();
    for (const scale of ['WEEK', 'MONTH']) {
      scale$.next(scale);
      await wait(150);
    }
    // The first scale and both new ones were requested, but after 150 ms none has stood for the
    // required 200. The next wait makes it 250, and only MONTH is drawn.
    expect([windows(), draw.mock.calls.length]).toEqual([3, 0]);
    await wait(100);
    expect(draw).toHaveBeenCalledOnce();
  });

  it('waits while the box fails to tell of its measure, and is empty if there is none', async () => {
    box.faults.add({ path: 'uid=fim:measure:electricity', status: 500, times: 2 });
    const chart = await open();
    // One history request in spite of two failures: the chart doesn't ask for data before it knows
    // the measure.
    expect([windows(), chart.getAttribute('aria-busy')]).toEqual([1, 'false']);
    box.home.remove('fim:measure:electricity');
    await box.login();
    expect((await open()).getAttribute('aria-busy')).toBe('false');
  });

  it("reloads after a restart of the box's application", async () => {
    await open();
    const manager = TestBed.inject(ServerManagerService);
    manager.serverNotReady();
    manager.serverReady();
    await wait(1000);
    // One second is far too short for an idle refresh, so the second request comes from the
    // reconnection.
    expect(windows()).toBe(2);
  });
});
