import * as the from './devices';
import { group } from './plan';

/** The home that people meet: three floors and a garden, with every kind of device somewhere. */
export const house = group('Willow House', [
  group('Ground floor', [
    group('Living room', [
      the.dimmer('Ceiling light', 60),
      the.colourLight('Floor lamp', [32, 65, 45]),
      the.light('Bookshelf'),
      the.blind('Terrace blind', 30, 50),
      the.shutter('Street window', 0),
      the.thermostat('Living room heating', 20.6, 21),
      the.audio('Music'),
      the.scene('Film evening'),
    ]),
    group('Kitchen', [
      the.light('Worktop', true),
      the.dimmer('Dining table', 0),
      the.shutter('Garden window', 0),
      the.virtualThermostat('Kitchen heating', 20.1, 20),
      the.socket('Coffee machine'),
      the.smokeDetector('Kitchen smoke detector'),
    ]),
    group('Hall', [
      the.light('Hall light'),
      the.camera('DOORPHONE', 'Front door', { isMove: false, isZoom: false }),
      the.strike('Front door lock'),
      the.intrusionCentral('Alarm'),
      the.alarmArea('Night alarm'),
    ]),
  ]),
  group('Upstairs', [
    group('Bedroom', [
      the.dimmer('Bedside lamp', 0),
      the.light('Wardrobe'),
      the.simpleShutter('Bedroom shutter', 'FULLY_CLOSED'),
      the.thermostat('Bedroom heating', 18.4, 18, {
        installationType: 'HEATING_AND_COOLING',
        operatingMode: 'STANDBY',
      }),
    ]),
    group('Children’s room', [
      the.colourLight('Night light', [275, 50, 20]),
      the.simpleShutter('Children’s shutter'),
      the.tadoThermostat('Children’s heating', 19.8, 20),
    ]),
    group('Bathroom', [
      the.light('Mirror'),
      the.ventilation('Bathroom fan'),
      the.sensor('HUMIDITY', 'Bathroom humidity', 'humidity', 58),
    ]),
    group('Study', [
      the.light('Desk lamp', true),
      the.sensor('CO2', 'Study air', 'co2', 740),
      the.genericValue('Noticeboard', { valueType: 'STRING', valueAsString: 'Back at six' }),
      the.genericValue('Humidifier target', {
        valueType: 'NUMBER',
        valueAsString: '45',
        unit: '%',
        regex: '\\d{1,3}',
        minValue: 30,
        maxValue: 70,
      }),
    ]),
  ]),
  group('Basement', [
    group('Utility room', [
      the.light('Utility light'),
      the.globalHeating('Heating control'),
      the.hotWater('Hot water'),
      the.meter('ELECTRICITY', 'Electricity', 1240, 48211, {
        indexMap: { peak: 30110, 'off-peak': 18101 },
      }),
      the.meter('GAS', 'Gas', 1.2, 9120, { maximumDisplayedFlowValue: 10 }),
      the.meter('WATER', 'Water', 0, 731, { maximumDisplayedFlowValue: 40, isWaterLeaking: false }),
      the.energyManager('Energy manager', 'OFFLINE'),
      the.priority('Boiler priority'),
    ]),
    group('Workshop', [
      the.light('Workbench'),
      the.genericSwitch('Dust extractor', 'Running', 'Resting'),
      the.deadMan('Projector lift', 'Raise', 'Lower'),
      the.binaryInput('Workshop window', 'Open', 'Closed'),
    ]),
  ]),
  group('Garden', [
    the.light('Path lights'),
    the.camera('CAMERA', 'Garden camera'),
    the.alarmArea('Garden shed alarm', { isArmed: null }),
    the.camera('DOORPHONE', 'Old gate bell', { isImage: false, isVideo: false }),
    the.outdoorStation('Gate station'),
    the.pulse('Garage door', 'Open or close'),
    the.urlDevice('Water the beds'),
    the.weatherStation('Weather station'),
    the.weatherAutomatism('Sun protection'),
    the.sensor('TEMPERATURE', 'Greenhouse', 'temperature', 23.4),
    the.sensor('WIND', 'Wind', 'windSpeed', 12),
    the.sensor('LUMINOSITY', 'Daylight', 'luminosity', 18500),
    the.sensor('RAIN', 'Rain', 'isRaining', false),
  ]),
  'fim:automation:good-night',
  'fim:automation:leaving',
  'fim:automation:morning-shutters',
]);
