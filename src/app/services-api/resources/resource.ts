import { BehaviorSubject } from 'rxjs';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import { Information } from '../items/api-item';
import { words } from '../items/words';

/** Filter for the kind of recordings in a list. */
export const RESOURCE_FILTER = words('ALL_TYPES', 'IMG', 'VIDEO');
export type RESOURCE_FILTER = keyof typeof RESOURCE_FILTER;

export interface ResourceInformation extends Information {
  resourceType?: string;
  /** Time of recording, in milliseconds since the epoch. */
  itemTimestamp?: number;
  /** Id of the camera or group that it belongs to. */
  associatedItemUID?: string | null;
}

/** A picture or video stored on the box. */
export class Resource {
  /** Shared by all resources, set once when the app starts. */
  static configurationAccessApi: ConfigurationAccessService;

  /** Set by `ResourceService`. */
  readonly information = new BehaviorSubject<ResourceInformation | null>(null);

  constructor(readonly id: string) {}

  generateThumbnail(): string {
    return this.addressOf('thumbnail');
  }

  generateURL(): string {
    return this.addressOf('download');
  }

  private addressOf(kind: string): string {
    const { basePath } = Resource.configurationAccessApi;
    return `${basePath}/API/management/resources/${kind}/${encodeURIComponent(this.id)}`;
  }
}
