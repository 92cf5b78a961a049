import { ChangeDetectionStrategy, Component, DestroyRef, OnInit, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { CompatibilityService } from '../compatibility.service';
import { ConnectionHeaderComponent } from '../connection-header/connection-header.component';
import { DiscoveryService } from '../discovery.service';
import { Server } from '../server';
import { UtilsService } from '../utils.service';

/** Adds a box by its address, serial number or name, once it has answered. */
@Component({
  selector: 'vk-add-box',
  imports: [ConnectionHeaderComponent, TranslatePipe],
  templateUrl: './add-box.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddServerComponent implements OnInit {
  protected readonly isUnreachable = signal(false);

  constructor(
    protected readonly utils: UtilsService,
    protected readonly compatibility: CompatibilityService,
    private readonly discovery: DiscoveryService,
    private readonly router: Router,
    private readonly route: ActivatedRoute,
    private readonly destroyRef: DestroyRef,
  ) {}

  ngOnInit(): void {
    this.utils.loading.set(false);
    this.discovery.refresh();
  }

  async addServer(typed: string): Promise<void> {
    if (!typed.trim() || this.utils.loading()) return;
    const server = new Server();
    server.genericField = typed.trim();
    this.isUnreachable.set(false);
    this.utils.loading.set(true);
    const checked = await this.discovery.checkServerHealth(server);
    if (this.destroyRef.destroyed) return;
    this.utils.loading.set(false);
    if (checked.alive) {
      await this.discovery.addToStoredServersList(checked);
      this.open('../login', checked.serialNumber);
    } else {
      this.isUnreachable.set(true);
    }
  }

  cancel(): void {
    this.utils.loading.set(false);
    this.open('../list');
  }

  private open(...commands: string[]): void {
    void this.router.navigate(commands, { relativeTo: this.route });
  }
}
