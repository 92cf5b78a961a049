import { itSendsAll } from '../testing/client-requests';
import { SEQUENCE_ADMIN_LINES } from '../testing/shared-requests';
import { FunctionalItemDuplicatorService } from './device-manager';

itSendsAll(FunctionalItemDuplicatorService, [
  [
    'fim:device:manager',
    `
  deviceManagerCreateDevice                         PUT /operations/createDevice
  deviceManagerDuplicate                            PUT /operations/duplicate
  deviceManagerFindAllDeviceUids                    PUT /operations/findAllDeviceUids
  deviceManagerGetAllDeviceClasses                  PUT /operations/getAllDeviceClasses
  deviceManagerGetAllDeviceFamilies                 PUT /operations/getAllDeviceFamilies
  deviceManagerGetAllDeviceTypes                    PUT /operations/getAllDeviceTypes
  deviceManagerGetDeviceClasses                     PUT /operations/getDeviceClasses
  deviceManagerGetDeviceFamily                      PUT /operations/getDeviceFamily
  deviceManagerGetDeviceTypesByDeviceFamily         PUT /operations/getDeviceTypesByDeviceFamily
  deviceManagerGetFunctionalItemClass               PUT /operations/getFunctionalItemClass
  deviceManagerGetSupportedAdapterListByDeviceType  PUT /operations/getSupportedAdapterListByDeviceType
  deviceManagerRemoveAll                            PUT /operations/removeAll
  deviceManagerRemoveDevice                         PUT /operations/removeDevice
  deviceManagerRemoveDevices                        PUT /operations/removeDevices
  deviceManagerGetItem                              GET
  deviceManagerGetOperations                        GET /operations
  deviceManagerGetProperties                        GET /properties
  deviceManagerGetProperty                          GET /properties/{PROPERTY}
  deviceManagerGetterKnxGroupAddressList            GET /properties/knxGroupAddressList
  `,
  ],
  ['fim:automation:SequenceAdmin', SEQUENCE_ADMIN_LINES],
]);
