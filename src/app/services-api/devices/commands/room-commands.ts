/*
 * Turns calls for lights, shutters, scenes and audio players into operations of the box. Absolute
 * values such as a position or a volume are debounced, since the last one makes the earlier ones
 * needless; switches and relative steps are sent one by one. An effect is given where the result
 * is known beforehand, otherwise the screens wait for the report. For lights, `hsb` and the
 * `colorMode` in `itemData` must change together, because `ownColor` uses the mode to tell a
 * chosen colour from a white.
 */
import { bodyValue } from '../../items/requests';
import { QUIET_TIME } from '../../items/waiting-writes';
import { colorTemperaturePercentageToRgb } from '../../utils/color-utils';
import { DeviceInformation } from '../device-information';
import { DeviceRequests } from './device-requests';

/** Commands for lights, shutters, scenes and audio players. */
export abstract class RoomCommands extends DeviceRequests {
  // Lights and switches

  /** With `anticipate: false`, the new state is only shown when the box reports it. */
  switchOn({ anticipate = true } = {}): Promise<void> {
    return this.operate('switchOn', [], anticipate ? { isOn: true } : undefined);
  }

  switchOff({ anticipate = true } = {}): Promise<void> {
    return this.operate('switchOff', [], anticipate ? { isOn: false } : undefined);
  }

  setIntensity(intensity: number): Promise<void> {
    return this.operateSoon('setIntensity', [intensity], { intensity });
  }

  setHsb(hue: number, saturation: number, brightness: number): Promise<void> {
    // The other entries of `itemData` are copied, as the effect replaces the whole object. The
    // mode 'HSB' makes `ownColor` return this colour before the box has confirmed it.
    return this.operateSoon('setHsb', [hue, saturation, brightness], {
      hsb: [hue, saturation, brightness],
      itemData: { ...this.information.value?.itemData, colorMode: 'HSB' },
    });
  }

  /** Also shows the colour of this white temperature. The brightness doesn't change. */
  setWhiteTemperaturePercentage(percentage: number): Promise<void> {
    const {
      whiteTemperatureMin: min,
      whiteTemperatureMax: max,
      hsb,
      itemData,
    } = this.information.value ?? {};
    // Only hue and saturation are taken from the computed colour. Its brightness is that of the
    // white itself, not of the lamp.
    const { hue, saturation } = colorTemperaturePercentageToRgb(percentage, min, max).toHsb();
    // With `hsb` at [200, 80, 60], the new value keeps the 60. A light without `hsb` gets none:
    // spreading undefined adds nothing.
    return this.operateSoon('setWhiteTemperaturePercentage', [percentage], {
      whiteTemperaturePercentage: percentage,
      itemData: { ...itemData, colorMode: 'WT' },
      ...(hsb && { hsb: [hue, saturation, hsb[2]] }),
    });
  }

  /** The light's own colour. `hsb` may be that of a white which the box hasn't confirmed. */
  get ownColor(): DeviceInformation['hsb'] {
    // After `setWhiteTemperaturePercentage` the mode is 'WT', so the shown `hsb` is passed over in
    // favour of the one in `known`.
    const { hsb, itemData } = this.information.value ?? {};
    return itemData?.['colorMode'] === 'HSB' ? hsb : this.known?.hsb;
  }

  /** The brightness that a new colour takes over. The box adapts `hsb` to a new intensity only after a while. */
  get brightness(): number {
    const { hsb, intensity } = this.information.value ?? {};
    // If the user has just dimmed from 80 to 30, `hsb` still holds 80 while `intensity` is 30. It
    // differs from the known 80, so 30 is returned.
    const isAdapted = intensity === this.known?.intensity;
    // A brightness of 0 falls through to the intensity, and an intensity of 0 to 100. The result
    // is never 0, so a new colour doesn't leave the light dark.
    return (isAdapted && hsb?.[2]) || intensity || 100;
  }

  setLightPresets(lightPresets: DeviceInformation['lightPresets']): Promise<void> {
    // Presets are told apart by their place in the list, so their order matters. The write sends
    // the complete list.
    return this.edit(
      { lightPresets },
      {
        pause: QUIET_TIME,
        keyOf: (_, place) => place,
        write: ({ lightPresets }) =>
          DeviceRequests.deviceApi.setterLightPresets(this.id, bodyValue(lightPresets)),
      },
    );
  }

  setPulseDuration(duration: number): Promise<void> {
    // Written as a property, not as an operation, and not debounced: each call is a write of its
    // own.
    return this.setSpecificProperty('pulseDuration', duration);
  }

  // Shutters, door openers and hold-to-run drives. Sequences also use `stop` and `play`

  open(): Promise<void> {
    return this.operate('open', [], { isOpen: true });
  }

  close(): Promise<void> {
    return this.operate('close', [], { isOpen: false });
  }

  stop(): Promise<void> {
    // No effect is given, since nobody can tell beforehand where the drive comes to rest.
    return this.operate('stop');
  }

  up(): Promise<void> {
    return this.operate('up');
  }

  down(): Promise<void> {
    return this.operate('down');
  }

  setPosition(position: number): Promise<void> {
    return this.operateSoon('setPosition', [position], { position });
  }

  setSlatsAngle(angle: number): Promise<void> {
    return this.operateSoon('setSlatsAngle', [angle], { slatsAngle: angle });
  }

  stepIncreaseSlatsAngle(): Promise<void> {
    // Must not be debounced: two quick calls mean two steps, and `operateSoon` would send only
    // one.
    return this.operate('stepIncreaseSlatsAngle');
  }

  stepDecreaseSlatsAngle(): Promise<void> {
    return this.operate('stepDecreaseSlatsAngle');
  }

  setAutomatismActivationStatus(automatismActivationStatus: boolean): Promise<void> {
    return this.operate('setAutomatismActivationStatus', [automatismActivationStatus], {
      automatismActivationStatus,
    });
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
    return this.operate('play', [], { isPlaying: true });
  }

  pause(): Promise<void> {
    return this.operate('pause', [], { isPlaying: false });
  }

  playFavoriteById(id: string): Promise<void> {
    // Choosing a favourite also starts the player, so it is shown as playing.
    return this.operate('playFavoriteById', [id], { isPlaying: true });
  }

  nextTrack(): Promise<void> {
    // A relative step like those of the slats, so each call is sent. Which track follows is known
    // only from the box's report.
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
    return this.operateSoon('setVolume', [volume], { volume });
  }

  setMute(isMute: boolean): Promise<void> {
    // Leaves the shown `volume` as it is, so the former value is still there when the sound
    // returns.
    return this.operate('setMute', [isMute], { isMute });
  }

  setRepeatActive(isRepeatActive: boolean): Promise<void> {
    return this.operate('setRepeatActive', [isRepeatActive], { isRepeatActive });
  }

  setShuffleActive(isShuffleActive: boolean): Promise<void> {
    return this.operate('setShuffleActive', [isShuffleActive], { isShuffleActive });
  }
}
