/** Settings to be filled in for a delivery: analytics, push notifications, and pages of the manufacturer. */
export const deployment = {
  /** Analytics are only sent if `measurementId` and `analyticsAddress` are set. */
  firebaseConfig: {
    apiKey: '',
    authDomain: '',
    databaseURL: '',
    projectId: '',
    storageBucket: '',
    messagingSenderId: '',
    appId: '',
    measurementId: '',
  },
  /** Server for events of the "measurement protocol"; the path is `/g/collect`. */
  analyticsAddress: '',
  privacyNoticeAddress: '/app-privacy-notice',
  /** Delivers the box's notifications to phones. `url` has to end in a slash. */
  notificationHub: { url: '', applicationId: '', username: '', password: '' },
};
