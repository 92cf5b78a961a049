/*
 * Defines the recorded measures of the home, with the electricity contract and its tariffs. Most
 * entries come from ofDevice, which links a measure to one property of a device; measure adds the
 * common fields. The links are plain text that nothing here checks, so device paths, property
 * names and measure ids must match their targets exactly.
 */
import { Item, Properties } from '../box/home';

const measure = (id: string, measureType: string, itemName: string, more: Properties): Item => ({
  id: `fim:measure:${id}`,
  type: 'MEASURE',
  properties: {
    isVisible: true,
    itemName,
    tags: [],
    measureType,
    isRecording: true,
    ...more,
  },
});

/**
 * Types that are absent here, such as 'ELECTRICITY', 'GAS' and 'WATER', get the name 'Consumption'
 * in ofDevice.
 */
const NAMES: Record<string, string> = {
  TEMPERATURE: 'Temperature',
  HUMIDITY: 'Humidity',
  CO2: 'CO₂',
  WIND: 'Wind',
  LUMINOSITY: 'Light',
  RAIN_1H: 'Rain',
  RAIN_24H: 'Rain',
};

/**
 * place is the dotted path of the device in the plan, and devicePropertyName a property which that
 * device really has. One device can feed several measures: the children's heating supplies both
 * temperature and humidity.
 */
const ofDevice = (
  id: string,
  measureType: string,
  place: string,
  devicePropertyName: string,
  more: Properties = {},
) =>
  measure(id, measureType, NAMES[measureType] ?? 'Consumption', {
    deviceUid: `fim:device:${place}`,
    devicePropertyName,
    ...more,
  });

/**
 * A cost of null means that there is none to show, as for water, and differs from a cost of 0.
 */
const today = (total: number, cost: number | null, tendency: number) => ({
  dayTotalValue: total,
  dayCostTotalValue: cost,
  dayTendency: tendency,
});

/**
 * This is the full path of a device, whereas utility below is a room and needs a device name after
 * it.
 */
const station = 'garden.weather-station';
const utility = 'basement.utility-room';

/**
 * The contract and its tariffs refer to each other by uid: 'peak' becomes
 * 'fim:measure:tariff-peak', which currentTariff names. The tariff ids also equal the keys of
 * indexMap on the electricity meter. For the item name, 'off-peak' turns into 'OFF_PEAK'; replace
 * with a text changes only the first hyphen. currentTariffCost repeats the newest entry of costs,
 * 0.27 or 0.2, so change both together.
 */
export const measures: Item[] = [
  ofDevice(
    'living-temperature',
    'TEMPERATURE',
    'ground-floor.living-room.living-room-heating',
    'temperature',
  ),
  ofDevice('bedroom-temperature', 'TEMPERATURE', 'upstairs.bedroom.bedroom-heating', 'temperature'),
  ofDevice(
    'children-temperature',
    'TEMPERATURE',
    'upstairs.children-s-room.children-s-heating',
    'temperature',
  ),
  ofDevice(
    'children-humidity',
    'HUMIDITY',
    'upstairs.children-s-room.children-s-heating',
    'humidity',
  ),
  ofDevice('greenhouse', 'TEMPERATURE', 'garden.greenhouse', 'temperature'),
  ofDevice('bathroom-humidity', 'HUMIDITY', 'upstairs.bathroom.bathroom-humidity', 'humidity'),
  ofDevice('study-air', 'CO2', 'upstairs.study.study-air', 'co2'),
  ofDevice('wind', 'WIND', 'garden.wind', 'windSpeed'),
  ofDevice('daylight', 'LUMINOSITY', 'garden.daylight', 'luminosity'),
  ofDevice('outside-temperature', 'TEMPERATURE', station, 'outsideTemperature'),
  ofDevice('station-wind', 'WIND', station, 'windSpeed'),
  ofDevice('station-rain', 'RAIN_24H', station, 'rain24h'),
  ofDevice('electricity', 'ELECTRICITY', `${utility}.electricity`, 'index', {
    subscriptionUid: 'fim:measure:power-contract',
    ...today(9400, 2.31, -8),
  }),
  ofDevice('gas', 'GAS', `${utility}.gas`, 'index', today(3.1, 3.6, 4)),
  ofDevice('water', 'WATER', `${utility}.water`, 'index', today(0.214, null, 12)),
  measure('power-contract', 'SUBSCRIPTION', 'Electricity contract', {
    subscriptionType: 'CONSUMPTION',
    currentTariff: 'fim:measure:tariff-peak',
  }),
  ...['peak', 'off-peak'].map((tariffId) =>
    measure(`tariff-${tariffId}`, 'TARIFF', tariffId.toUpperCase().replace('-', '_'), {
      tariffId,
      subscriptionUid: 'fim:measure:power-contract',
      currentTariffCost: tariffId === 'peak' ? 0.27 : 0.2,
      costs: [
        { date: '2023-08-01', value: tariffId === 'peak' ? 0.24 : 0.18 },
        { date: '2025-02-01', value: tariffId === 'peak' ? 0.27 : 0.2 },
      ],
    }),
  ),
];
