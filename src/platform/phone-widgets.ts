/** The app's buttons on the phone's home screen and on the watch. */
export abstract class PhoneWidgets {
  abstract changeStatus(status: string): void;
}

export class NoPhoneWidgets implements PhoneWidgets {
  changeStatus(): void {}
}
