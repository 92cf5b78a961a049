import { NgModule } from '@angular/core';
import { AlarmModule } from './alarm/alarm.module';
import { DeviceMeasuresModule } from './device-measures/device-measures.module';
import { EnergyModule } from './energy/energy.module';
import { GlobalHeatingModule } from './global-heating/global-heating.module';
import { HotWaterModule } from './hot-water/hot-water.module';
import { IntrusionCentralModule } from './intrusion-central/intrusion-central.module';
import { GroupCommandsModule } from './group-commands/group-commands.module';
import { LightRgbModule } from './light-rgb/light-rgb.module';
import { SensorModule } from './sensor/sensor.module';
import { SequenceModule } from './sequence/sequence.module';
import { ShutterModule } from './shutter/shutter.module';
import { TavrinoModule } from './tavrino/tavrino.module';
import { ThermostatModule } from './thermostat/thermostat.module';
import { VentilationModule } from './ventilation/ventilation.module';

/** The features whose views the theme names. All of them stand ready before the first screen. */
@NgModule({
  imports: [
    TavrinoModule,
    // The features, by the alphabet
    AlarmModule,
    DeviceMeasuresModule,
    EnergyModule,
    GlobalHeatingModule,
    HotWaterModule,
    IntrusionCentralModule,
    GroupCommandsModule,
    LightRgbModule,
    SensorModule,
    ShutterModule,
    SequenceModule,
    ThermostatModule,
    VentilationModule,
  ],
})
export class AppModule {}
