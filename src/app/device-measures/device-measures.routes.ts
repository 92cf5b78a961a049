/*
 * Lists the chart page of a measure, which goes under `detail`, and its settings pages, which go
 * under `settings`. Each component is given as a function with a dynamic import, so its code isn't
 * loaded along with this list.
 */
import { page } from '../panes/page';

/**
 * Parameters are told apart by position alone, so a change of order here must also be made where
 * the page is opened. For example, the colour comes before the scale in `device-measures-scale`,
 * but after the comparison type in `device-measures-settings`.
 */
export const deviceMeasuresRoutes = [
  ...page(
    'detail',
    'device-measures/:deviceId/:groupId/:measureId/:color?',
    () => import('./device-measures.component'),
  ),
  ...page(
    'settings',
    'device-measures-settings/:deviceId/:groupId/:measureId/:currentComparisonType?/:color?',
    () => import('./settings/device-measures-settings.component'),
  ),
  ...page(
    'settings',
    'device-measures-scale/:deviceId/:groupId/:measureId/:color?/:currentMeasureType?',
    () => import('./settings/device-measures-scale.component'),
  ),
  ...page(
    'settings',
    'measures-graphic-datas/:measureId/:color?/:unit?/:currencyCode?/:currentMeasureGraphicDatas?',
    () => import('./settings/measures-graphic-datas.component'),
  ),
  ...page(
    'settings',
    'device-measures-comparison-type/:deviceId/:groupId/:measureId/:currentComparisonType?/:color?',
    () => import('./settings/device-measures-comparison-type.component'),
  ),
  ...page(
    'settings',
    'device-measures-periods/:measureId/:color?',
    () => import('./settings/device-measures-periods.component'),
  ),
  ...page(
    'settings',
    'device-measures-periods-custom/:customPeriod/:measureId/:color?',
    () => import('./settings/device-measures-periods-custom.component'),
  ),
  ...page(
    'settings',
    'device-measures-curves/:measureId',
    () => import('./settings/device-measures-curves.component'),
  ),
  ...page(
    'settings',
    'device-measures-tariffs-and-costs/:deviceId/:groupId?',
    () => import('./settings/device-measures-tariffs-and-costs.component'),
  ),
];
