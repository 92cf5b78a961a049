import { Injectable } from '@angular/core';
import { EMPTY, Observable, Subject, catchError, filter, map, merge, share, switchMap } from 'rxjs';
import { DeviceInfo } from '../src/platform/device-info';
import { FoundService, Zeroconf } from '../src/platform/zeroconf';
import { isIpv4 } from './address-forms';
import { Server, ServerTypeEnum } from './server';
import { UtilsService } from './utils.service';

/** Other products that announce the same service as a box. */
const OTHER_PRODUCTS = ['LHN627'];
/** The maker's configuration tools; only the installers' tool lists them. */
const CONFIGURATION_TOOLS = ['KQV316', 'KQV441'];

/** Finds the boxes that announce themselves in the local network. */
@Injectable({ providedIn: 'root' })
export class BonjourService {
  /** Emits a box each time its announcement is received, so the same one may come several times. */
  readonly discovered$: Observable<Server>;
  private readonly starts$ = new Subject<void>();

  constructor(
    private readonly zeroconf: Zeroconf,
    private readonly utils: UtilsService,
    deviceInfo: DeviceInfo,
  ) {
    this.discovered$ = this.starts$.pipe(
      switchMap(() => deviceInfo.ready),
      switchMap(() =>
        merge(
          this.watch('varko', (service) => this.toBox(service)),
          this.watch('http', (service) => this.toMirel(service)),
        ),
      ),
      share(),
    );
  }

  /** Starts or restarts the search. */
  startBonjourDiscovery(): void {
    this.starts$.next();
  }

  private watch(
    type: string,
    toServer: (service: FoundService) => Server | undefined,
  ): Observable<Server> {
    return this.zeroconf.watch(`_${type}._tcp.`).pipe(
      map(toServer),
      filter((server) => !!server),
      catchError((error) => {
        console.log(`fail to watch ${type}`, error);
        return EMPTY;
      }),
    );
  }

  private toBox({ name, txt, addresses }: FoundService): Server | undefined {
    const ip = addresses.find(isIpv4);
    const isListed =
      !OTHER_PRODUCTS.includes(txt['ref']) &&
      (this.utils.isConfigurator || !CONFIGURATION_TOOLS.includes(txt['ref']));
    if (!txt['sn'] || !ip || !isListed) return undefined;
    return new Server({ name, ip, serialNumber: txt['sn'] });
  }

  private toMirel({ name, txt }: FoundService): Server | undefined {
    const read = (...keys: string[]) => keys.map((key) => txt[key]).find(Boolean) ?? '';
    const model = read('device.modelDescription', 'device.modeldescription');
    if (!this.utils.isConfigurator || model !== 'Mirel configuration tool') {
      return undefined;
    }
    const ip = txt['device.ip'];
    const hostName = read('device.hostname', 'device.hostName');
    const page = read('presentationurl', 'presentationURL');
    return new Server({
      name,
      ip,
      serverType: ServerTypeEnum.MIREL,
      serialNumber: read('device.serialnumber', 'device.serialNumber'),
      // The host name may be unknown to the network's DNS, so the address takes its place
      httpEndpoint: page && hostName ? page.replace(hostName, ip) : `http://${ip}`,
    });
  }
}
