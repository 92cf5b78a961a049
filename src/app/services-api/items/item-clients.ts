/*
 * Hands clients that Angular creates to static fields of the item classes, from which objects made
 * without Angular can use them. Creating this service does all the work; it has no methods to call
 * afterwards, so it has to be injected before an item needs one of these fields. As the fields
 * belong to classes, a second instance, such as one from another injector, replaces the clients
 * for existing objects as well.
 */
import { Injectable } from '@angular/core';
import { DeviceService as DeviceClient } from '../../../../codegen/tavrino-module/devices';
import { HomeItemGroupService as GroupClient } from '../../../../codegen/tavrino-module/groups';
import { HomeItemAdminService as GroupAdminClient } from '../../../../codegen/tavrino-module/home-items';
import { HomeStatusService as HomeStatusClient } from '../../../../codegen/tavrino-module/home-status';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import { MeasureFunctionnalItemService as MeasureClient } from '../../../../codegen/tavrino-module/measures';
import { NotificationManagerService as NotificationClient } from '../../../../codegen/tavrino-module/notifications';
import {
  SequenceAdminService as SequenceAdminClient,
  SequenceService as SequenceClient,
} from '../../../../codegen/tavrino-module/sequences';
import { UserSettingsItemService as UserSettingsItemClient } from '../../../../codegen/tavrino-module/users';
import { DeviceRequests } from '../devices/commands/device-requests';
import { Device } from '../devices/device';
import { Group } from '../groups/group';
import { Homestatus } from '../home-statuses/homestatus';
import { Measure } from '../measures/measure';
import { Notification } from '../notifications/notification';
import { Resource } from '../resources/resource';
import { TavrinoConnectionService } from '../connection/tavrino-connection.service';
import { TavrinoErrorService } from '../connection/tavrino-error.service';
import { User } from '../users/user';
import { SharedRecord } from './shared-record';
import { WaitingWrites } from './waiting-writes';

/** Sets the clients that the classes of items use for requests. Their objects aren't created by Angular. */
@Injectable({ providedIn: 'root' })
export class ItemClients {
  /**
   * Angular finds the arguments by their types, so their order doesn't matter. A further client
   * needs both a parameter here and an assignment in the body.
   */
  constructor(
    device: DeviceClient,
    sequence: SequenceClient,
    sequenceAdmin: SequenceAdminClient,
    errors: TavrinoErrorService,
    waitingWrites: WaitingWrites,
    group: GroupClient,
    groupAdmin: GroupAdminClient,
    userSettingsItem: UserSettingsItemClient,
    measure: MeasureClient,
    items: ConfigurationAccessService,
    homeStatus: HomeStatusClient,
    notification: NotificationClient,
    connection: TavrinoConnectionService,
  ) {
    DeviceRequests.deviceApi = device;
    // Set on the base class: ApiItem and the classes derived from it inherit these three fields,
    // unless one declares a static field of the same name.
    SharedRecord.waitingWrites = waitingWrites;
    SharedRecord.errorService = errors;
    SharedRecord.connection = connection;
    // Sequences are handled as devices too: updateSequence is called on what DeviceService finds.
    // So Device gets both sequence clients.
    Device.sequenceApi = sequence;
    Device.sequenceAdminApi = sequenceAdmin;
    Group.homeItemGroupApi = group;
    Group.homeItemAdminApi = groupAdmin;
    User.userSettingsItemApi = userSettingsItem;
    Measure.measureApi = measure;
    Resource.configurationAccessApi = items;
    Homestatus.homeStatusApi = homeStatus;
    Notification.notificationApi = notification;
  }
}
