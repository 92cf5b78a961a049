import { Item, Properties } from '../home';

const service = (id: string, properties: Properties): Item => ({
  id,
  type: 'SERVICE',
  properties: { isVisible: false, ...properties },
});

/** The box's own items, under uids that never change. */
export const services = (): Item[] => [
  service('fim:system:TavrinoService', { status: 'STARTED', isReady: true }),
  service('fim:users:permission:manager', { restrictedItemsByRole: {} }),
];
