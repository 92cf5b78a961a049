import type { DeviceInformation, LightPreset } from '../devices/device-information';

/** Default range of white temperatures in kelvin, for lights that don't report theirs. */
const WARMEST = 2000;
const COOLEST = 6535;

const toByte = (value: number) => Math.min(255, Math.max(0, value));

/** Hue in degrees, saturation and brightness in percent. */
export class HsbColor {
  hue: number;
  saturation: number;
  brightness: number;

  /** For a light's `hsb` list: `new HsbColor(...hsb)`. */
  constructor(...[hue = 0, saturation = 100, brightness = 100]: number[]) {
    this.hue = hue;
    this.saturation = saturation;
    this.brightness = brightness;
  }

  static get white(): HsbColor {
    return new HsbColor(0, 0, 100);
  }

  toRgb(): RgbColor {
    return new RgbColor(...hsvToRgb(this.hue, this.saturation, this.brightness));
  }

  toMaxHue(): HsbColor {
    return new HsbColor(this.hue, 100, 100);
  }

  toMaxBrightness(): HsbColor {
    return this.changeBrightness(100);
  }

  changeHue(hue: number): HsbColor {
    return new HsbColor(hue, this.saturation, this.brightness);
  }

  changeSaturation(saturation: number): HsbColor {
    return new HsbColor(this.hue, saturation, this.brightness);
  }

  changeBrightness(brightness: number): HsbColor {
    return new HsbColor(this.hue, this.saturation, brightness);
  }

  toValues(): [hue: number, saturation: number, brightness: number] {
    return [this.hue, this.saturation, this.brightness];
  }

  /** Changes this object. */
  setHsbValues([hue, saturation, brightness]: number[]): this {
    return Object.assign(this, { hue, saturation, brightness });
  }

  print(): void {
    console.log(`hsv(${this.toValues().join(', ')})`);
  }
}

/** Red, green and blue from 0 to 255. */
export class RgbColor {
  constructor(
    public red = 255,
    public green = 255,
    public blue = 255,
  ) {}

  static get white(): RgbColor {
    return new RgbColor();
  }

  toHsb(): HsbColor {
    return new HsbColor(...rgbToHsv(this.red, this.green, this.blue));
  }

  toHex(): string {
    const digits = [this.red, this.green, this.blue].map((value) =>
      Math.round(toByte(value)).toString(16).padStart(2, '0'),
    );
    return `#${digits.join('')}`;
  }

  /** Changes this object. Invalid texts are ignored. */
  setHexaValue(text: string): this {
    return Object.assign(this, hexToRgb(text));
  }

  print(): void {
    console.log(`rgb(${this.red}, ${this.green}, ${this.blue})`);
  }
}

/** Parses `#rrggbb`; null for other texts. */
export function hexToRgb(text: string): RgbColor | null {
  const [, ...digits] = /^#([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i.exec(text) ?? [];
  return digits.length ? new RgbColor(...digits.map((pair) => parseInt(pair, 16))) : null;
}

export function rgbToHsv(
  red: number,
  green: number,
  blue: number,
): [hue: number, saturation: number, value: number] {
  const max = Math.max(red, green, blue);
  const range = max - Math.min(red, green, blue);
  let sixths = 0;
  if (range) {
    if (max === red) sixths = (green - blue) / range + (green < blue ? 6 : 0);
    else if (max === green) sixths = (blue - red) / range + 2;
    else sixths = (red - green) / range + 4;
  }
  return [
    Math.round(sixths * 60),
    Math.round(max && (range / max) * 100),
    Math.round((max / 255) * 100),
  ];
}

export function hsvToRgb(
  hue: number,
  saturation: number,
  value: number,
): [red: number, green: number, blue: number] {
  /** One of red, green and blue: at its maximum for a third of the colour wheel, with a ramp on each side. */
  const component = (offset: number) => {
    const sixths = (offset + hue / 60) % 6;
    const distance = Math.max(0, Math.min(sixths, 4 - sixths, 1));
    return Math.round(255 * (value / 100) * (1 - (saturation / 100) * distance));
  };
  return [component(5), component(3), component(1)];
}

/*
 * Two approximations of the colour of a white temperature, given in hundreds of kelvin. The first is by Tanner
 * Helland.
 */

export const getRedColorUsingTH = (t: number) =>
  t <= 66 ? 255 : toByte(329.698727446 * (t - 60) ** -0.1332047592);

export const getGreenColorUsingTH = (t: number) =>
  toByte(
    t <= 66
      ? 99.4708025861 * Math.log(t) - 161.1195681661
      : 288.1221695283 * (t - 60) ** -0.0755148492,
  );

export function getBlueColorUsingTH(t: number): number {
  if (t >= 66) return 255;
  return t <= 19 ? 0 : toByte(138.5177312231 * Math.log(t - 10) - 305.0447927307);
}

const curve = (x: number, start: number, slope: number, bend: number) =>
  toByte(start + slope * x + bend * Math.log(x));

export const getRedColorToRGB = (t: number) =>
  t < 66 ? 255 : curve(t - 55, 351.97690566805693, 0.114206453784165, -40.25366309332127);

export const getGreenColorToRGB = (t: number) =>
  t < 66
    ? curve(t - 2, -155.25485562709179, -0.44596950469579133, 104.49216199393888)
    : curve(t - 50, 325.4494125711974, 0.07943456536662342, -28.0852963507957);

export function getBlueColorToRGB(t: number): number {
  if (t >= 66) return 255;
  return t <= 20 ? 0 : curve(t - 10, -254.76935184120902, 0.8274096064007395, 115.67994401066147);
}

// White temperatures in kelvin

export function colorTemperatureToRgb(temperature: number): RgbColor {
  const t = temperature / 100;
  return new RgbColor(getRedColorUsingTH(t), getGreenColorUsingTH(t), getBlueColorUsingTH(t));
}

export function colorTemperaturePercentageToRgb(
  percentage: number,
  min?: number | null,
  max?: number | null,
): RgbColor {
  min ??= WARMEST;
  max ??= COOLEST;
  return colorTemperatureToRgb(min + ((max - min) * percentage) / 100);
}

/** Finds the temperature by bisection: the cooler the white, the larger its share of blue. */
export function rgbToColorTemperature(
  { red, blue }: RgbColor,
  min = WARMEST,
  max = COOLEST,
): number {
  let temperature = (min + max) / 2;
  while (max - min > 0.4) {
    temperature = (min + max) / 2;
    const probe = colorTemperatureToRgb(temperature);
    if (probe.blue / probe.red >= blue / red) max = temperature;
    else min = temperature;
  }
  return Math.round(temperature);
}

export const valueToPercentage = (value: number, min: number, max: number) =>
  ((value - min) / (max - min)) * 100;

export const hsbToColorTemperaturePercentage = (color: HsbColor, min = WARMEST, max = COOLEST) =>
  valueToPercentage(rgbToColorTemperature(color.toRgb(), min, max), min, max);

// Colours shown by screens

/** The colour to show for a light that is on, regardless of its brightness. */
export function getHexaRgbColorFromLightInformation(light: DeviceInformation): string {
  if (!light.isColor && !light.isWhiteTemperature) return HsbColor.white.toRgb().toHex();
  return colorOf(light).toMaxBrightness().toRgb().toHex();
}

function colorOf(light: DeviceInformation): HsbColor {
  if (light.colorMode === 'WHITE_TEMPERATURE') {
    return whiteOf(light, light.whiteTemperaturePercentage).toHsb();
  }
  return light.hsb ? new HsbColor(...light.hsb) : HsbColor.white;
}

const whiteOf = (light: DeviceInformation, percentage?: number | null) =>
  colorTemperaturePercentageToRgb(
    percentage ?? 0,
    light.whiteTemperatureMin,
    light.whiteTemperatureMax,
  );

/** The warmest white is stored as null in `wt`, and as 0 in `wti`. */
export const getWhiteFromPreset = (preset: LightPreset | null | undefined): number | undefined =>
  preset?.wt ?? preset?.wti?.[0] ?? undefined;

/** The colour to show for a preset; black for an empty slot. */
export function getHexaRgbColorFromPreset(
  preset: LightPreset | null | undefined,
  light: DeviceInformation,
): string {
  if (preset?.type === 'hsb') return new HsbColor(...(preset.hsb ?? [])).toRgb().toHex();
  if (preset?.type === 'wt') return whiteOf(light, getWhiteFromPreset(preset)).toHex();
  return '#000000';
}
