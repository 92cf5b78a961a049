import { ComponentFixture } from '@angular/core/testing';

/** Sets the inputs of a view and renders it. */
export function setInputs(
  fixture: ComponentFixture<unknown>,
  inputs: Record<string, unknown>,
): void {
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
}
