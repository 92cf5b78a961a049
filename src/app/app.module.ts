import { NgModule } from '@angular/core';
import { AlarmModule } from './alarm/alarm.module';
import { AudioModule } from './audio/audio.module';
import { CameraModule } from './camera/camera.module';
import { ClockModule } from './clock/clock.module';
import { DashboardModule } from './dashboard/dashboard.module';
import { DeadmanModule } from './deadman/deadman.module';
import { DeviceMeasuresModule } from './device-measures/device-measures.module';
import { EnergyModule } from './energy/energy.module';
import { GenericDeviceOnOffModule } from './generic-device-on-off/generic-device-on-off.module';
import { GenericDeviceModule } from './generic-device/generic-device.module';
import { GlobalHeatingModule } from './global-heating/global-heating.module';
import { GroupCommandsModule } from './group-commands/group-commands.module';
import { HotWaterModule } from './hot-water/hot-water.module';
import { IntrusionCentralModule } from './intrusion-central/intrusion-central.module';
import { KnxSceneModule } from './knx-scene/knx-scene.module';
import { LightRgbModule } from './light-rgb/light-rgb.module';
import { MirelModule } from './mirel/mirel.module';
import { PulseModule } from './pulse/pulse.module';
import { SensorModule } from './sensor/sensor.module';
import { SequenceModule } from './sequence/sequence.module';
import { ShutterModule } from './shutter/shutter.module';
import { TavrinoModule } from './tavrino/tavrino.module';
import { ThermostatModule } from './thermostat/thermostat.module';
import { UrlModule } from './url/url.module';
import { VentilationModule } from './ventilation/ventilation.module';
import { WeatherAutomatismsModule } from './weather-automatisms/weather-automatisms.module';
import { WeatherForecastModule } from './weather-forecast/weather-forecast.module';
import { WeatherStationModule } from './weather-station/weather-station.module';

/** Imports the modules of all features, which register the views that the theme uses. */
@NgModule({
  imports: [
    TavrinoModule,
    // The features in alphabetical order
    AlarmModule,
    AudioModule,
    CameraModule,
    ClockModule,
    DashboardModule,
    DeadmanModule,
    DeviceMeasuresModule,
    EnergyModule,
    GenericDeviceModule,
    GenericDeviceOnOffModule,
    GlobalHeatingModule,
    GroupCommandsModule,
    HotWaterModule,
    IntrusionCentralModule,
    KnxSceneModule,
    LightRgbModule,
    MirelModule,
    PulseModule,
    SensorModule,
    SequenceModule,
    ShutterModule,
    ThermostatModule,
    UrlModule,
    VentilationModule,
    WeatherAutomatismsModule,
    WeatherForecastModule,
    WeatherStationModule,
  ],
})
export class AppModule {}
