import { itSends } from '../testing/client-requests';
import {
  SettingsAdminService,
  UserPermissionManagerService,
  UserSettingsItemService,
} from './users';

itSends(
  UserSettingsItemService,
  '{UID}',
  `
  getItem                      GET
  updateItemData               PUT /operations/updateItemData
  removeItemDataByKey          PUT /operations/removeItemDataByKey
  setterLanguage               PUT /properties/language
  getterDashboardBackgroundId  GET /properties/dashboardBackgroundId
  getterRoomsBackgroundIds     GET /properties/roomsBackgroundIds
  getterUsername               GET /properties/username
  setterDashboardBackgroundId  PUT /properties/dashboardBackgroundId
  setterRoomsBackgroundIds     PUT /properties/roomsBackgroundIds
  setterUsername               PUT /properties/username
  `,
);

itSends(
  SettingsAdminService,
  'fim:users:settings:manager',
  `
  settingsAdminGetItem                 GET
  settingsAdminGetOperations           GET /operations
  settingsAdminGetProperties           GET /properties
  settingsAdminGetProperty             GET /properties/{PROPERTY}
  settingsAdminGetterAddress           GET /properties/address
  settingsAdminGetterCurrencySymbol    GET /properties/currencySymbol
  settingsAdminGetterGpsCoordinates    GET /properties/gpsCoordinates
  settingsAdminGetterHourFormat        GET /properties/hourFormat
  settingsAdminGetterLanguage          GET /properties/language
  settingsAdminGetterSunrise           GET /properties/sunrise
  settingsAdminGetterSunset            GET /properties/sunset
  settingsAdminGetterTimeZone          GET /properties/timeZone
  settingsAdminCreate                  PUT /operations/create
  settingsAdminGetAllItems             PUT /operations/getAllItems
  settingsAdminGetCreationMetadata     PUT /operations/getCreationMetadata
  settingsAdminGetCurrentUserSettings  PUT /operations/getCurrentUserSettings
  settingsAdminGetServerTimestamp      PUT /operations/getServerTimestamp
  settingsAdminGetUserSettings         PUT /operations/getUserSettings
  settingsAdminRemove                  PUT /operations/remove
  settingsAdminSetProperty             PUT /properties/{PROPERTY}
  settingsAdminSetterAddress           PUT /properties/address
  settingsAdminSetterCurrencySymbol    PUT /properties/currencySymbol
  settingsAdminSetterGpsCoordinates    PUT /properties/gpsCoordinates
  settingsAdminSetterHourFormat        PUT /properties/hourFormat
  settingsAdminSetterLanguage          PUT /properties/language
  settingsAdminSetterTimeZone          PUT /properties/timeZone
  `,
);

itSends(
  UserPermissionManagerService,
  'fim:users:permission:manager',
  `
  userPermissionManagerGetItem                      GET
  userPermissionManagerGetOperations                GET /operations
  userPermissionManagerGetProperties                GET /properties
  userPermissionManagerGetProperty                  GET /properties/{PROPERTY}
  userPermissionManagerGetterRestrictedItemsByRole  GET /properties/restrictedItemsByRole
  userPermissionManagerGrantFIPermissions           PUT /operations/grantFIPermissions
  `,
);
