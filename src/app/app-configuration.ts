/** Settings and limits that several places of the app share. Times are in milliseconds. */
export const appConfiguration = {
  /** How long a toast stays. */
  errorPopInTimeOut: 4000,
};
