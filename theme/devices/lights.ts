/*
 * Builds the theme entry and widget of lights. What a light can do is known only from its
 * properties, so the theme holds nested switches that lead to a view, instead of one fixed view.
 * Lights without any of the abilities get the plain on/off views of switches.
 */
import { DeviceEntry, ThemePart, ThemeVariables, ViewEntry } from '../theme';
import { iconFolders } from './icon-folders';
import { entryColors, onOffLook } from './look';
import { onOffViews, onOffWidget } from './switches';

/** Properties that tell what a light can do besides on and off. The first that is true decides its views. */
const ABILITIES = ['isColor', 'isWhiteTemperature', 'isDimmable'];

/** For an ability that the light lacks, the box reports false, null, or no such property. */
const UNABLE = [false, null, undefined];

const dimming = {
  functionOn: 'switchOn',
  functionOff: 'switchOff',
  stateParameter: 'isOn',
  percentageParameter: 'intensity',
};

export const lights = (variables: ThemeVariables): ThemePart => ({
  devices: { LIGHT: light(variables) },
  widgets: { LIGHT_WIDGET: lightWidget(variables) },
});

function light(variables: ThemeVariables): DeviceEntry {
  const look = onOffLook(variables, 'light');
  const simple = onOffViews(variables, 'light');

  // Works from the last ability to the first, so the switch for `isColor` ends up outermost and
  // `unable` innermost. With `isColor` false, `isWhiteTemperature` null and `isDimmable` true, the
  // first two switches pass on to the next, and the third picks `able`. Each value in `UNABLE`
  // needs an entry of its own that repeats the rest of the chain.
  const byAbility = (able: ViewEntry, unable: ViewEntry): ViewEntry =>
    ABILITIES.reduceRight(
      (otherwise, switchParameter) => ({
        component: 'generic-switch',
        parameters: {
          switchParameter,
          components: [
            { value: true, ...able },
            ...UNABLE.map((value) => ({ value, ...otherwise })),
          ],
        },
      }),
      unable,
    );

  return {
    colors: entryColors(variables, 'light'),
    item: byAbility(
      {
        component: 'light-rgb-with-dimmer-item',
        parameters: { ...look, borderColor: look.color },
      },
      simple.item,
    ),
    details: byAbility(
      {
        component: 'light-rgb-with-dimmer-detail',
        parameters: { ...look, valueParameter: 'intensity', format: 'PERCENTAGE' },
      },
      simple.details,
    ),
    icons: iconFolders('light-bulb-on', 'light-bulb', [
      'light-ceiling-on',
      'light-group',
      'light-spot',
      'light-track',
      'light-chandelier',
      'light-floor-on',
      'light-table',
      'light-desk',
      'light-wall',
      'light-vanity',
      'light-strip',
      'light-string',
      'light-outdoor',
      'light-garden',
    ]),
  };
}

function lightWidget(variables: ThemeVariables): ViewEntry {
  const look = onOffLook(variables, 'light');
  const coloured = { component: 'light-rgb-dimmer-widget', parameters: look };
  const dimmer = {
    component: 'dimmer-widget-skeleton',
    parameters: { ...look, ...dimming, functionSetValue: 'setIntensity' },
  };
  // Nested in the same order, but this switch takes one component for true and one for everything
  // else. A light that can only be dimmed gets `dimmer`; one with colour or white temperature gets
  // `coloured`, even if it is dimmable too.
  return ABILITIES.reduceRight(
    (componentFalse, switchParameter) => ({
      component: 'generic-widget-switch',
      parameters: {
        switchParameter,
        componentTrue: switchParameter === 'isDimmable' ? dimmer : coloured,
        componentFalse,
      },
    }),
    onOffWidget(variables, 'light'),
  );
}
