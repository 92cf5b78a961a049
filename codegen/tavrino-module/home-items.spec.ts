import { itSends } from '../testing/client-requests';
import { HomeItemAdminService } from './home-items';

itSends(
  HomeItemAdminService,
  'fim:homeitems:admin',
  `
  homeItemAdminCreate                      PUT /operations/create
  homeItemAdminCreateGroupWithName         PUT /operations/createGroupWithName
  homeItemAdminGetAllItems                 PUT /operations/getAllItems
  homeItemAdminGetCreationMetadata         PUT /operations/getCreationMetadata
  homeItemAdminGetItem                     GET
  homeItemAdminGetOperations               GET /operations
  homeItemAdminGetParents                  PUT /operations/getParents
  homeItemAdminGetProperties               GET /properties
  homeItemAdminGetProperty                 GET /properties/{PROPERTY}
  homeItemAdminGetUidsOfItemsAlreadyAdded  PUT /operations/getUidsOfItemsAlreadyAdded
  homeItemAdminGetterRootUid               GET /properties/rootUid
  homeItemAdminMoveGroupToGroupParent      PUT /operations/moveGroupToGroupParent
  homeItemAdminRemove                      PUT /operations/remove
  `,
);
