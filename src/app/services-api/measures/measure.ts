import { map } from 'rxjs';
import { OperationOf } from '../../../../codegen/item-client';
import { MeasureFunctionnalItemService as MeasureClient } from '../../../../codegen/tavrino-module/measures';
import { ApiItem, Information } from '../items/api-item';
import { MEASURE_DATA_TYPE, MEASURE_TYPE } from './enums';
import { body, send, sendCommand } from '../items/requests';

export interface MeasureInformation extends Information {
  name?: string;
  tags?: string[];
  /** Unit of the measured quantity, if a device is measured. */
  unit?: string;
  itemName?: string;
  measureType?: MEASURE_DATA_TYPE;
  /** Id of the measured device. */
  deviceUid?: string | null;
  devicePropertyName?: string;
  /** Id of the energy contract that a measure or tariff belongs to. */
  subscriptionUid?: string | null;
  /** `PRODUCTION` for energy produced by the home. */
  subscriptionType?: string;
  /** For a contract: the current tariff. */
  currentTariff?: string | null;
  /** For a tariff: its id in energy histories. */
  tariffId?: string;
  dayTendency?: number | null;
  dayTotalValue?: number | null;
  dayCostTotalValue?: number | null;
}

export interface EnergyHistory {
  data: {
    date: string;
    consumption?: number;
    cost?: number;
    tariffs?: { id: string; consumption?: number; cost?: number }[];
  }[];
}
export interface MinMaxData {
  data: { date: string; minMax?: { min?: number | null; max?: number | null } | null }[];
}
export interface TariffCostHistory {
  data: { date: string; value: number }[];
}

/** A recorded property of a device. Energy contracts and their tariffs are measures too. */
export class Measure extends ApiItem<MeasureInformation> {
  /** Shared by all measures, set once when the app starts. */
  static measureApi: MeasureClient;

  get tags(): string[] | undefined {
    return this.information.value?.tags;
  }

  get unit(): string | undefined {
    return this.information.value?.unit;
  }

  startRecording(): Promise<void> {
    return sendCommand(Measure.measureApi.startRecording(this.id, body()));
  }

  stopRecording(): Promise<void> {
    return sendCommand(Measure.measureApi.stopRecording(this.id, body()));
  }

  // Dates have the format "YYYY-MM-DD"

  getMinMaxData(type: MEASURE_TYPE, startDate: string, endDate: string): Promise<MinMaxData> {
    return this.ask('getMinMaxData', type, startDate, endDate);
  }

  getEnergyHistory(type: MEASURE_TYPE, startDate: string, endDate: string): Promise<EnergyHistory> {
    return this.ask('getEnergyHistory', type, startDate, endDate);
  }

  getTariffCostHistory(): Promise<TariffCostHistory | undefined> {
    return this.ask('getTariffCostHistory');
  }

  setCurrentTariffCost(value: number): Promise<void> {
    return sendCommand(Measure.measureApi.setCurrentTariffCost(this.id, body(value)));
  }

  /** The cost is sent unchanged, as a number or as the text that the user has typed. */
  setTariffCost(date: string, value: number | string): Promise<void> {
    return sendCommand(Measure.measureApi.setTariffCost(this.id, body(date, value)));
  }

  private ask<T>(operation: OperationOf<MeasureClient>, ...args: unknown[]): Promise<T> {
    const answer = Measure.measureApi[operation]<T>(this.id, body(...args));
    return send(answer.pipe(map(({ result }) => result)));
  }
}
