/*
 * Starts the app, opens a handful of its pages at each size of screen, and saves a JPEG of each.
 */
import { App, PHONE_AND_TABLET } from '../e2e/app';

const FOLDER = 'docs/pictures';
const GROUND_FLOOR = 'fim:device:ground-floor';
const LIVING_ROOM = 'fim:group:ground-floor.living-room';
const METER = 'fim:device:basement.utility-room.electricity/fim:group:basement.utility-room';

/** Takes the pictures of the README from the running app. */
const app = await App.start();

/**
 * The part in brackets is Angular's notation for a second outlet: the room stays the main page,
 * while "detail" shows one of its devices.
 */
const inLivingRoom = (device: string) =>
  `${app.roomAddress(LIVING_ROOM)}(detail:device-details/${GROUND_FLOOR}.living-room.${device}/${LIVING_ROOM})`;

/**
 * The keys become file names, joined with the name of the screen size; the values are addresses
 * within the app.
 */
const PLACES = {
  dashboard: 'dashboard',
  room: inLivingRoom('floor-lamp'),
  heating: inLivingRoom('living-room-heating'),
  energy: `my-energy(detail:device-measures/${METER}/fim:measure:electricity)`,
  sequence:
    'sequence-list(detail:sequence-main/fim:automation:Sequence:holiday-evening/fim:group:root)',
  alarm: `my-alarms(detail:device-details/${GROUND_FLOOR}.hall.alarm/fim:group:ground-floor.hall)`,
};

for (const [size, viewport] of PHONE_AND_TABLET) {
  const { page, go } = await app.visit(viewport);
  for (const [name, address] of Object.entries(PLACES)) {
    await go(address);
    await page.waitForTimeout(4000); // until the camera pictures have loaded and animations have ended
    await page.screenshot({ path: `${FOLDER}/${name}-${size}.jpg`, type: 'jpeg', quality: 80 });
  }
}
await app.close();
