/*
 * Looks up a single item by its uid on each call and takes the language codes from its properties;
 * nothing is cached here.
 */
import { Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';

/** The languages supported by the box, as codes such as "EN". */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  constructor(private readonly items: ConfigurationAccessService) {}

  async getLanguages(): Promise<string[]> {
    const { entries } = await firstValueFrom(this.items.getItems('(uid=fim:system:BrelvoService)'));
    const property = entries?.[0]?.properties?.entries?.find(
      ({ name }) => name === 'availableLanguages',
    );
    // An empty answer ends here too, because the optional chain yields undefined, and the promise
    // rejects.
    if (!property) throw new Error("The box doesn't tell its languages");
    return property.value as string[];
  }
}
