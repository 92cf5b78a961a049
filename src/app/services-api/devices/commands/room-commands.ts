import { bodyValue } from '../../items/requests';
import { colorTemperaturePercentageToRgb } from '../../utils/color-utils';
import { DeviceInformation } from '../device-information';
import { DeviceRequests } from './device-requests';

/** Lights, shutters, scenes and music. */
export abstract class RoomCommands extends DeviceRequests {
  // Lights and switches

  /** Without `anticipate`, screens wait for the box to report the new state. */
  switchOn({ anticipate = true } = {}): Promise<void> {
    if (anticipate) this.change({ isOn: true });
    return this.operate('switchOn');
  }

  switchOff({ anticipate = true } = {}): Promise<void> {
    if (anticipate) this.change({ isOn: false });
    return this.operate('switchOff');
  }

  setIntensity(intensity: number): Promise<void> {
    this.change({ intensity });
    return this.operateSoon('setIntensity', intensity);
  }

  setHsb(hue: number, saturation: number, brightness: number): Promise<void> {
    this.change({
      hsb: [hue, saturation, brightness],
      itemData: { ...this.information.value?.itemData, colorMode: 'HSB' },
    });
    return this.operateSoon('setHsb', hue, saturation, brightness);
  }

  /** Shows the colour of this white as well. The light stays as bright as it is. */
  setWhiteTemperaturePercentage(percentage: number): Promise<void> {
    const {
      whiteTemperatureMin: min,
      whiteTemperatureMax: max,
      hsb,
      itemData,
    } = this.information.value ?? {};
    const { hue, saturation } = colorTemperaturePercentageToRgb(percentage, min, max).toHsb();
    this.change({
      whiteTemperaturePercentage: percentage,
      itemData: { ...itemData, colorMode: 'WT' },
      ...(hsb && { hsb: [hue, saturation, hsb[2]] }),
    });
    return this.operateSoon('setWhiteTemperaturePercentage', percentage);
  }

  async setLightPresets(lightPresets: DeviceInformation['lightPresets']): Promise<void> {
    this.change({ lightPresets });
    const request = DeviceRequests.deviceApi.setterLightPresets(this.id, bodyValue(lightPresets));
    DeviceRequests.waitingWrites.put(this.id, 'lightPresets', request);
  }

  setPulseDuration(duration: number): Promise<void> {
    return this.setSpecificProperty('pulseDuration', duration);
  }

  // Shutters, strikes and devices that run while a button is held. Sequences stop and play, too.

  open(): Promise<void> {
    this.change({ isOpen: true });
    return this.operate('open');
  }

  close(): Promise<void> {
    this.change({ isOpen: false });
    return this.operate('close');
  }

  stop(): Promise<void> {
    return this.operate('stop');
  }

  up(): Promise<void> {
    return this.operate('up');
  }

  down(): Promise<void> {
    return this.operate('down');
  }

  setPosition(position: number): Promise<void> {
    this.change({ position });
    return this.operateSoon('setPosition', position);
  }

  setSlatsAngle(angle: number): Promise<void> {
    return this.operateSoon('setSlatsAngle', angle);
  }

  stepIncreaseSlatsAngle(): Promise<void> {
    return this.operate('stepIncreaseSlatsAngle');
  }

  stepDecreaseSlatsAngle(): Promise<void> {
    return this.operate('stepDecreaseSlatsAngle');
  }

  setAutomatismActivationStatus(automatismActivationStatus: boolean): Promise<void> {
    this.change({ automatismActivationStatus });
    return this.operate('setAutomatismActivationStatus', automatismActivationStatus);
  }

  // Scenes

  launchScene(): Promise<void> {
    return this.operate('launchScene');
  }

  recordScene(): Promise<void> {
    return this.operate('recordScene');
  }

  // Audio players

  play(): Promise<void> {
    this.change({ isPlaying: true });
    return this.operate('play');
  }

  pause(): Promise<void> {
    this.change({ isPlaying: false });
    return this.operate('pause');
  }

  playFavoriteById(id: string): Promise<void> {
    this.change({ isPlaying: true });
    return this.operate('playFavoriteById', id);
  }

  nextTrack(): Promise<void> {
    return this.operate('nextTrack');
  }

  previousTrack(): Promise<void> {
    return this.operate('previousTrack');
  }

  nextSource(): Promise<void> {
    return this.operate('nextSource');
  }

  previousSource(): Promise<void> {
    return this.operate('previousSource');
  }

  setVolume(volume: number): Promise<void> {
    this.change({ volume });
    return this.operateSoon('setVolume', volume);
  }

  setMute(isMute: boolean): Promise<void> {
    this.change({ isMute });
    return this.operate('setMute', isMute);
  }

  setRepeatActive(isRepeatActive: boolean): Promise<void> {
    this.change({ isRepeatActive });
    return this.operate('setRepeatActive', isRepeatActive);
  }

  setShuffleActive(isShuffleActive: boolean): Promise<void> {
    this.change({ isShuffleActive });
    return this.operate('setShuffleActive', isShuffleActive);
  }
}
