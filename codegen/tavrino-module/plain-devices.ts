/*
 * Declares clients for devices that need only the common requests. Each combines `ITEM` and
 * `DEVICE`, whose lists add up, so a request added to either table reaches all of these classes.
 * No table has a `uid` or `prefix`: the caller names the device and the methods keep their plain
 * names. The classes offer the same methods but remain separate injection tokens.
 */
import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { DEVICE, ITEM } from './item-requests';

// Devices without requests of their own. Their commands are sent by `DeviceService`.

@Injectable({ providedIn: 'root' })
export class AggregateDeviceService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class AlarmAreaService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class AudioService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class CameraService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class CameraSharedService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class IntrusionCentralService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class KNXSceneService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class LightService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class MirelService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class PriorityDeviceService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class ShutterBlindsService extends itemClient(ITEM, DEVICE) {}

/**
 * `ON_OFF` isn't among the tables, so despite its name this client has no `switchOn`, `switchOff`
 * or `getterIsOn`.
 */
@Injectable({ providedIn: 'root' })
export class SwitchableService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class SwitchedSocketService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class UrlDeviceService extends itemClient(ITEM, DEVICE) {}
