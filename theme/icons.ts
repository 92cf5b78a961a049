/*
 * Holds the table of icon names with their SVG paths and turns it into CSS at run time. `IconName`
 * is derived from the table's keys, and `addIconStyles` writes one rule per row into the page's
 * head. A rule sets the variable `--tn-icon` and paints nothing itself, so other styles have to
 * use that variable.
 */
import * as mdi from '@mdi/js';

/**
 * The app's icons: what stands behind `tn-icon-` in an icon's class, and the drawing that it shows.
 * Name a class of this table as a whole in views and themes, so that a search finds every use.
 */
export const ICONS = {
  calendar: mdi.mdiCalendar,

  'interface-alarm-clock': mdi.mdiAlarm,
  'interface-arrow-down': mdi.mdiArrowDown,
  'interface-arrow-horizontal': mdi.mdiArrowLeftRight,
  'interface-arrow-up': mdi.mdiArrowUp,
  'interface-automatism': mdi.mdiAutoMode,
  'interface-box': mdi.mdiHomeCircleOutline,
  'interface-burger-menu': mdi.mdiMenu,
  'interface-check': mdi.mdiCheck,
  'interface-chevron-down': mdi.mdiChevronDown,
  'interface-chevron-left': mdi.mdiChevronLeft,
  'interface-chevron-right': mdi.mdiChevronRight,
  'interface-chevron-up': mdi.mdiChevronUp,
  'interface-close': mdi.mdiClose,
  'interface-delete': mdi.mdiTrashCanOutline,
  'interface-edit': mdi.mdiPencilOutline,
  'interface-energy-box': mdi.mdiHomeLightningBoltOutline,
  'interface-favorite': mdi.mdiStarOutline,
  'interface-favorite-filled': mdi.mdiStar,
  'interface-generic-device': mdi.mdiDevices,
  'interface-help': mdi.mdiDotsHorizontal,
  'interface-list': mdi.mdiFormatListBulleted,
  'interface-list-widgets': mdi.mdiViewGridOutline,
  'interface-logout': mdi.mdiLogout,
  'interface-minus': mdi.mdiMinus,
  'interface-network': mdi.mdiLanConnect,
  'interface-plus': mdi.mdiPlus,
  'interface-refresh': mdi.mdiRefresh,
  'interface-reorder': mdi.mdiDragHorizontalVariant,
  'interface-search': mdi.mdiMagnify,
  'interface-select-icons': mdi.mdiShapeOutline,
  'interface-settings': mdi.mdiCogOutline,
  'interface-warning': mdi.mdiAlertCircleOutline,

  'group-default': mdi.mdiSofaOutline,
  'group-lights-default': mdi.mdiLightbulbGroupOutline,
  'group-shutters-default': mdi.mdiWindowShutter,
  'group-thermostats-default': mdi.mdiThermometerLines,
  'home-status-at-home-white': mdi.mdiHomeOutline,
  'home-status-away': mdi.mdiHomeExportOutline,

  'light-bulb': mdi.mdiLightbulbOutline,
  'light-bulb-on': mdi.mdiLightbulbOn,
  'light-ceiling': mdi.mdiCeilingLightOutline,
  'light-ceiling-on': mdi.mdiCeilingLight,
  'light-floor-lamp': mdi.mdiFloorLampOutline,
  'light-floor-lamp-on': mdi.mdiFloorLamp,
} as const;

/**
 * Follows the table's keys, so a new icon needs no second declaration.
 */
export type IconName = keyof typeof ICONS;

/** Draws the icons in the colour of the text around them. */
export function addIconStyles(): void {
  // The SVG's attributes have single quotes because `encodeURIComponent` leaves these as they are,
  // and they can't end the double-quoted `url("…")`. It does escape `<`, `#` and `"`: the rule for
  // `calendar` begins its drawing with `%3Csvg%20xmlns%3D'`. The name goes into the selector
  // unescaped, so keep to letters, digits and hyphens. The view box matches the 24 by 24 grid of
  // the library's paths.
  const rules = Object.entries(ICONS).map(([name, path]) => {
    const drawing = `<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 24 24'><path d='${path}'/></svg>`;
    return `.tn-icon-${name}{--tn-icon:url("data:image/svg+xml,${encodeURIComponent(drawing)}")}`;
  });
  // Needs a `document`, and adds a new element on each call, so call it once. The rules are filled
  // in before the element is attached.
  const style = document.createElement('style');
  style.textContent = rules.join('');
  document.head.append(style);
}
