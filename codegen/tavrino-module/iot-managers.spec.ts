import { itSends } from '../testing/client-requests';
import { READ_LINES } from '../testing/shared-requests';
import {
  CameraDiscoveryManagerService,
  DeviceDiscoveryManagerService,
  IoTManagerService,
  IoTManagerWithLoginService,
  MirelManagerService,
  NetatmoManagerService,
  PhilipsHueManagerService,
  SonosManagerService,
  TadoManagerService,
} from './iot-managers';

itSends(
  IoTManagerWithLoginService,
  '{UID}',
  `
  ${READ_LINES}
  getterIsLoggedIn         GET /properties/isLoggedIn
  getterIsSearching        GET /properties/isSearching
  logout                   PUT /operations/logout
  startDiscoveringDevices  PUT /operations/startDiscoveringDevices
  stopDiscoveringDevices   PUT /operations/stopDiscoveringDevices
  `,
);

itSends(
  IoTManagerService,
  '{UID}',
  `
  ${READ_LINES}
  getterIsSearching        GET /properties/isSearching
  startDiscoveringDevices  PUT /operations/startDiscoveringDevices
  stopDiscoveringDevices   PUT /operations/stopDiscoveringDevices
  `,
);

itSends(
  DeviceDiscoveryManagerService,
  '{UID}',
  `
  ${READ_LINES}
  getterIsSearching  GET /properties/isSearching
  `,
);

itSends(
  SonosManagerService,
  'fim:device:iot:sonos:manager',
  `
  sonosManagerGetItem                  GET
  sonosManagerGetOperations            GET /operations
  sonosManagerGetProperties            GET /properties
  sonosManagerGetProperty              GET /properties/{PROPERTY}
  sonosManagerGetterIsLoggedIn         GET /properties/isLoggedIn
  sonosManagerGetterIsSearching        GET /properties/isSearching
  sonosManagerGroup                    PUT /operations/group
  sonosManagerGroupAll                 PUT /operations/groupAll
  sonosManagerLogout                   PUT /operations/logout
  sonosManagerStartDiscoveringDevices  PUT /operations/startDiscoveringDevices
  sonosManagerStopDiscoveringDevices   PUT /operations/stopDiscoveringDevices
  sonosManagerUngroup                  PUT /operations/ungroup
  sonosManagerUngroupAll               PUT /operations/ungroupAll
  `,
);

itSends(
  NetatmoManagerService,
  'fim:device:iot:netatmo:manager',
  `
  netatmoManagerGetItem                            GET
  netatmoManagerGetOperations                      GET /operations
  netatmoManagerGetProperties                      GET /properties
  netatmoManagerGetProperty                        GET /properties/{PROPERTY}
  netatmoManagerGetterIsLoggedIn                   GET /properties/isLoggedIn
  netatmoManagerGetterIsSearching                  GET /properties/isSearching
  netatmoManagerLogout                             PUT /operations/logout
  netatmoManagerStartDiscoveringDevices            PUT /operations/startDiscoveringDevices
  netatmoManagerStartDiscoveringDevicesAfterLogin  PUT /operations/startDiscoveringDevicesAfterLogin
  netatmoManagerStopDiscoveringDevices             PUT /operations/stopDiscoveringDevices
  `,
);

itSends(
  TadoManagerService,
  'fim:device:iot:tado:manager',
  `
  tadoManagerGetItem                          GET
  tadoManagerGetOperations                    GET /operations
  tadoManagerGetProperties                    GET /properties
  tadoManagerGetProperty                      GET /properties/{PROPERTY}
  tadoManagerGetterIsLoggedIn                 GET /properties/isLoggedIn
  tadoManagerGetterIsSearching                GET /properties/isSearching
  tadoManagerGetterIsUserCredentialsRequired  GET /properties/isUserCredentialsRequired
  tadoManagerLogout                           PUT /operations/logout
  tadoManagerStartDiscoveringDevices          PUT /operations/startDiscoveringDevices
  tadoManagerStopDiscoveringDevices           PUT /operations/stopDiscoveringDevices
  `,
);

itSends(
  PhilipsHueManagerService,
  'fim:device:iot:philipshue:manager',
  `
  philipshueManagerGetItem                  GET
  philipshueManagerGetOperations            GET /operations
  philipshueManagerGetProperties            GET /properties
  philipshueManagerGetProperty              GET /properties/{PROPERTY}
  philipshueManagerGetterIsLoggedIn         GET /properties/isLoggedIn
  philipshueManagerGetterIsSearching        GET /properties/isSearching
  philipshueManagerLogout                   PUT /operations/logout
  philipshueManagerStartDiscoveringDevices  PUT /operations/startDiscoveringDevices
  philipshueManagerStopDiscoveringDevices   PUT /operations/stopDiscoveringDevices
  `,
);

itSends(
  MirelManagerService,
  'fim:device:iot:mirel:manager',
  `
  mirelManagerBuildUrlLoginMirel  PUT /operations/buildUrlLoginMirel
  mirelManagerCallbackJanrain     PUT /operations/callbackJanrain
  mirelManagerGetItem             GET
  mirelManagerGetOperations       GET /operations
  mirelManagerGetProperties       GET /properties
  `,
);

itSends(
  CameraDiscoveryManagerService,
  'fim:camera:discovery:manager',
  `
  cameraDiscoveryManagerGetItem                       GET
  cameraDiscoveryManagerGetOperations                 GET /operations
  cameraDiscoveryManagerGetProperties                 GET /properties
  cameraDiscoveryManagerGetProperty                   GET /properties/{PROPERTY}
  cameraDiscoveryManagerGetterDriversEnum             GET /properties/driversEnum
  cameraDiscoveryManagerGetterIsSearching             GET /properties/isSearching
  cameraDiscoveryManagerRemoveAllUnacceptedCameras    PUT /operations/removeAllUnacceptedCameras
  cameraDiscoveryManagerStartPeripheralAdminObserver  PUT /operations/startPeripheralAdminObserver
  cameraDiscoveryManagerStopPeripheralAdminObserver   PUT /operations/stopPeripheralAdminObserver
  `,
);
