import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { DEVICE, ITEM } from './item-requests';

@Injectable({ providedIn: 'root' })
export class DoorphoneService extends itemClient(ITEM, DEVICE, {
  operations: ['getImageURL', 'getVideoURL', 'updateStreamProfile', 'wakeCameraUp'],
  properties: [
    'address',
    'authenticationEnabled',
    'currentSelectedImageConfiguration',
    'currentSelectedVideoConfiguration',
    'distantEnabled',
    'doorphoneCategory',
    'doorphoneType',
    'isDisplayInOstraAccessApp',
    'isVideoGateway',
    'password',
    'port',
    'sipId',
    'sipPassword',
    'user',
    'zLineValue',
  ],
  getters: ['cameraMediaConfiguration', 'driver', 'isImage', 'isProfiles', 'isVideo'],
}) {}

@Injectable({ providedIn: 'root' })
export class IpOutdoorStationService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class StrikeService extends itemClient(ITEM, DEVICE, {
  properties: ['pulseDuration'],
  getters: ['isOpen'],
}) {}
