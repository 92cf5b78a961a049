import { Item, Properties } from '../box/home';

const automation = (id: string, properties: Properties): Item => ({
  id: `fim:automation:${id}`,
  type: 'AUTOMATION',
  properties: { isVisible: true, itemData: {}, ...properties },
});

const sequence = (id: string, automationType: string, itemName: string, lists: Properties): Item =>
  automation(id, {
    automationType,
    itemName,
    triggers: [],
    conditions: [],
    actions: [],
    ...lists,
    enabled: true,
    externalAccess: true,
    isValid: true,
    status: 'IDLE',
  });

const homeStatus = (id: string, itemName: string, icon: string, state: string): Item =>
  automation(id, {
    automationType: 'HOME_STATUS',
    itemName,
    itemData: { icon },
    state,
    sequencesToPlay: [],
  });

const groupAction = (id: string, action: string) => ({
  id,
  type: 'HOMEITEM_GROUP_OPERATION',
  configuration: { action, arguments: '[]', uid: 'fim:group:root' },
});

export const automations: Item[] = [
  sequence('good-night', 'VESTROBE', 'Good night', {
    triggers: [
      {
        id: '5f0c2a1e-6d0b-4c56-9d53-0e1f5b7f0a11',
        type: 'DAILY',
        configuration: {
          time: '23:15:00',
          timeProgramMode: 'TIME',
          startDate: '2025-01-06',
          allXDays: '1',
        },
      },
    ],
    actions: [
      groupAction('0b9d7f02-1c55-4a53-8a0e-6a3f6f4b6c21', 'switchOff'),
      {
        id: '77a1c4b8-6a0e-4f0f-8d5b-2f0c3e9d1b32',
        type: 'DELAY',
        configuration: { delay: '5' },
      },
      groupAction('c2f4b6d8-91e3-4b7a-a5c6-3d2e1f0a9b43', 'close'),
    ],
  }),
  sequence('leaving', 'VESTROBE', 'Leaving home', {
    actions: [
      groupAction('d3a5c7e9-82f4-4c6b-b7d8-4e3f2a1b0c54', 'switchOff'),
      {
        type: 'NOTIFICATION',
        configuration: {
          priority: 'NORMAL',
          subject: 'Willow House',
          text: 'Everything is switched off.',
          notificationTypes: '["CLIENT_APPLICATION"]',
          timeout: '00:00:00',
          recipients: '["home"]',
        },
      },
    ],
  }),
  sequence('morning-shutters', 'SEQUENCE', 'Morning shutters', {
    triggers: [
      {
        id: 'e4b6d8fa-73a5-4d7c-88e9-5f4a3b2c1d65',
        type: 'WEEKLY',
        configuration: {
          time: '07:00:00',
          timeProgramMode: 'TIME',
          startDate: '2025-01-06',
          allXWeeks: '1',
          days: 'MONDAY;TUESDAY;WEDNESDAY;THURSDAY;FRIDAY',
        },
      },
    ],
    actions: [groupAction('f5c7e9ab-64b6-4e8d-99fa-6a5b4c3d2e76', 'open')],
  }),
  homeStatus('at-home', 'At home', 'at-home-white', 'ACTIVE'),
  homeStatus('night', 'Night', 'hs-night', 'INACTIVE'),
  homeStatus('travelling', 'Travelling', 'hs-travel', 'INACTIVE'),
];
