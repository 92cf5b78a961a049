import { ComponentFixture } from '@angular/core/testing';

/** Gives a view its inputs and draws it. */
export function setInputs(
  fixture: ComponentFixture<unknown>,
  inputs: Record<string, unknown>,
): void {
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
}
