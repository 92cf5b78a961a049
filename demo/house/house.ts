import * as the from './devices';
import { Planned, described, group } from './plan';

/** A group with an icon. */
const level = (name: string, image: string, content: (Planned | string)[]) =>
  group(name, content, { itemData: { image } });

/** A group with a picture that is stored on the box. */
const room = (name: string, picture: string, content: (Planned | string)[]) =>
  group(name, content, { itemData: { backgroundResourceId: `room-${picture}` } });

/** The simulated home: three floors and a garden, with at least one device of each type. */
export const house = group('Willow House', [
  level('Ground floor', 'LEVELS//groundFloor', [
    room('Living room', 'living', [
      described(
        the.dimmer('Ceiling light', 60),
        'Six dimmable spots. Spare bulbs (GU10) are in the utility room.',
      ),
      the.colourLight('Floor lamp', [32, 65, 45]),
      the.light('Bookshelf'),
      the.whiteLight('Reading lamp', 35),
      the.blind('Terrace blind', 30, 50),
      the.shutter('Street window', 0),
      the.thermostat('Living room heating', 20.6, 21),
      the.audio('Music'),
      the.scene('Film evening'),
    ]),
    room('Kitchen', 'kitchen', [
      the.light('Worktop', true),
      the.dimmer('Dining table', 0),
      the.shutter('Garden window', 0),
      the.virtualThermostat('Kitchen heating', 20.1, 20),
      the.socket('Coffee machine'),
      the.ventilation('Cooker hood', { numberOfSpeed: 4, speed: 2, isOn: false }),
      the.smokeDetector('Kitchen smoke detector'),
    ]),
    room('Hall', 'hall', [
      the.light('Hall light'),
      the.light('Stairs', true),
      the.camera('DOORPHONE', 'Front door', { isMove: false, isZoom: false, driver: 'ZLine 2' }),
      the.strike('Front door lock'),
      the.intrusionCentral('Alarm'),
      the.alarmArea('Night alarm'),
    ]),
  ]),
  level('Upstairs', 'LEVELS//firstFloor', [
    'fim:device:ground-floor.hall.stairs',
    room('Bedroom', 'bedroom', [
      the.dimmer('Bedside lamp', 0),
      the.light('Wardrobe'),
      the.audio('Radio'),
      room('Dressing room', 'wardrobe', [the.light('Dressing table')]),
      the.simpleShutter('Bedroom shutter', 'FULLY_CLOSED'),
      the.thermostat('Bedroom heating', 18.4, 18, {
        installationType: 'HEATING_AND_COOLING',
        operatingMode: 'STANDBY',
        thermostatType: 'ATC',
      }),
    ]),
    room('Children’s room', 'children', [
      the.colourLight('Night light', [275, 50, 20]),
      the.simpleShutter('Children’s shutter'),
      the.tadoThermostat('Children’s heating', 19.8, 20),
    ]),
    room('Bathroom', 'bathroom', [
      the.light('Mirror'),
      the.dimmer('Bathroom ceiling', 0),
      the.ventilation('Bathroom fan'),
      the.thermostat('Floor heating', 22.5, 23, {
        operatingModeFormat: 'DONT_USE',
        isTimeProgramAvailable: false,
      }),
      the.sensor('HUMIDITY', 'Bathroom humidity', 'humidity', 58),
    ]),
    room('Study', 'study', [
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
  level('Basement', 'LEVELS//basement', [
    room('Utility room', 'laundry', [
      the.light('Utility light'),
      the.light('Cellar stairs'),
      the.globalHeating('Heating control'),
      the.hotWater('Hot water'),
      the.ventilation('House ventilation', {
        ventilationMode: 'PERCENTAGE',
        numberOfSpeed: 100,
        speed: 40,
      }),
      the.meter('ELECTRICITY', 'Electricity', 1240, 48_211_000, {
        indexMap: { peak: 30_110_000, 'off-peak': 18_101_000 },
      }),
      the.meter('GAS', 'Gas', 1.2, 9120, { maximumDisplayedFlowValue: 10 }),
      the.meter('WATER', 'Water', 0, 731, { maximumDisplayedFlowValue: 40, isWaterLeaking: false }),
      the.energyManager('Energy manager', 'ONLINE'),
      the.priority('Boiler priority'),
    ]),
    room('Workshop', 'workshop', [
      the.light('Workbench'),
      the.ventilation('Workshop fan', { numberOfSpeed: 5, speed: 3, isTurboEnabled: false }),
      the.genericSwitch('Dust extractor', 'Running', 'Resting'),
      the.deadMan('Projector lift', 'Raise', 'Lower'),
      the.genericValue('Do not disturb', {
        valueType: 'BOOLEAN',
        valueAsString: 'false',
        regex: 'true|false',
      }),
      the.genericValue('Kiln temperature', {
        valueType: 'DECIMAL',
        valueAsString: '82.50',
        unit: '°C',
        regex: '\\d+(\\.\\d+)?',
      }),
      the.genericValue('Charging time', {
        valueType: 'TIME',
        valueAsString: '22:30:00',
        regex: '\\d\\d:\\d\\d:\\d\\d',
      }),
      the.genericValue('Filter change', {
        valueType: 'DATE',
        valueAsString: '2027/03/05',
        regex: '\\d{4}/\\d\\d/\\d\\d',
      }),
      the.binaryInput('Workshop window', 'Open', 'Closed'),
    ]),
  ]),
  level('Garden', 'OUTSIDE//garden', [
    the.light('Path lights'),
    the.dimmer('Terrace', 40),
    the.camera('CAMERA', 'Garden camera'),
    the.alarmArea('Garden shed alarm', { isArmed: null }),
    the.camera('DOORPHONE', 'Old gate bell', { isImage: false, isVideo: false }),
    the.pulse('Garage door', 'Open or close'),
    the.pulse('Gate', 'Open'),
    the.newKind('Pool cover'),
    the.urlDevice('Water the beds'),
    the.weatherStation('Weather station'),
    the.weatherAutomatism('Sun protection'),
    the.sensor('TEMPERATURE', 'Greenhouse', 'temperature', 23.4),
    the.sensor('WIND', 'Wind', 'windSpeed', 4),
    the.sensor('LUMINOSITY', 'Daylight', 'luminosity', 18500),
    the.sensor('RAIN', 'Rain', 'isRaining', false),
    'fim:automation:Sequence:garden-lights',
    'fim:automation:Sequence:fountain',
    'fim:automation:Sequence:watering',
  ]),
  'fim:automation:Sequence:good-night',
  'fim:automation:Sequence:leaving',
  'fim:automation:Sequence:morning-shutters',
  'fim:automation:Sequence:holiday-evening',
  'fim:automation:Sequence:garden-lights',
]);
