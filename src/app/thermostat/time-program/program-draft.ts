import { signal } from '@angular/core';
import { Device } from '../../services-api/devices/device';
import { TimeProgram, fingerprint, readProgram } from './time-program';

/** A thermostat's program with the edits that the box hasn't reported yet. Every edit sends all of it. */
export class ProgramDraft {
  private readonly current = signal<TimeProgram>({});
  readonly program = this.current.asReadonly();

  private reported: unknown;
  /** What has been sent and not come back, the oldest first. */
  private unreported: { fingerprint: string }[] = [];

  constructor(private readonly thermostat: Device) {}

  /** Takes `timeProgram` of each of the thermostat's reports; most are about something else. */
  follow(timeProgram: unknown): void {
    if (timeProgram === this.reported) return;
    this.reported = timeProgram;
    const program = readProgram(timeProgram);
    const echo = this.unreported.map((sent) => sent.fingerprint).lastIndexOf(fingerprint(program));
    this.unreported = echo < 0 ? [] : this.unreported.slice(echo + 1);
    // The echo of one edit must not undo the next, which is still on its way
    if (this.unreported.length === 0) this.current.set(program);
  }

  /** Shows the program at once. Tells whether the box took it. */
  edit(program: TimeProgram): Promise<boolean> {
    this.current.set(program);
    return this.send(program);
  }

  /** Shows the program only once the box has taken it. */
  async propose(program: TimeProgram): Promise<boolean> {
    const before = this.current();
    const isTaken = await this.send(program);
    if (isTaken && this.current() === before) this.current.set(program);
    return isTaken;
  }

  private async send(program: TimeProgram): Promise<boolean> {
    const sent = { fingerprint: fingerprint(program) };
    this.unreported.push(sent);
    const isTaken = await sendProgram(this.thermostat, program);
    if (!isTaken) this.unreported = this.unreported.filter((other) => other !== sent);
    return isTaken;
  }
}

/** Tells whether the box took it. The user has been told if not. */
export const sendProgram = (thermostat: Device, program: TimeProgram): Promise<boolean> =>
  thermostat.updateTimeProgram(program).then(
    () => true,
    () => false,
  );
