import { Directive, computed } from '@angular/core';
import { SequencePage } from '../../frame/sequence-page';
import { Configuration, today } from './time-trigger';

/** Base class of the pages for the days on which a time trigger fires. The time of day doesn't change. */
@Directive()
export abstract class RepeatPage extends SequencePage {
  protected readonly triggerId = this.parameter('triggerId');
  protected readonly trigger = computed(() =>
    this.information()?.triggers.find(({ id }) => id === this.triggerId),
  );
  protected readonly configuration = computed(() => this.trigger()?.configuration ?? {});

  /** The stored trigger's time of day, if any: that in the address may be outdated after Back. */
  protected readonly timeFields = computed((): Configuration => {
    const {
      time = this.parameter('time'),
      timeProgramMode = this.parameter('timeMode'),
      sunPosition = this.parameter('sunPosition'),
      offset = this.parameter('offset'),
    } = this.configuration();
    return { time, timeProgramMode, ...(timeProgramMode !== 'TIME' && { sunPosition, offset }) };
  });

  /** Saves a repetition in place of the former one. */
  protected repeat(type: string, fields: Configuration): void {
    this.write(type, { startDate: today(), ...fields });
  }

  protected stopRepeating(): void {
    this.write('ONE_SHOT', { date: today() });
  }

  protected goToTimeTrigger(): void {
    this.open('sequence-time-trigger', this.triggerId);
  }

  private write(type: string, fields: Configuration): void {
    if (!this.trigger()) return;
    this.saveTrigger({
      id: this.triggerId,
      type,
      configuration: { ...this.timeFields(), ...fields },
    });
  }
}
