/** What a delivery fills in: its analytics project, its hub for pushes, and pages of the maker. */
export const deployment = {
  /** Without its `measurementId` and the address below, no event leaves the app. */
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
  /** Takes events by the measurement protocol; its path is `/g/collect`. */
  analyticsAddress: '',
  privacyNoticeAddress: '/app-privacy-notice',
  /** Brings the box's notifications to phones. Its address ends in a slash. */
  notificationHub: { url: '', applicationId: '', username: '', password: '' },
};
