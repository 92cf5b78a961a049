import { Observable, defer, finalize, map } from 'rxjs';
import { ItemAnswer } from '../../../../codegen/item-client';
import { Information } from '../items/api-item';
import { propertyName2CamelCase } from '../items/item-properties';

export interface ItemsAnswer {
  entries?: ItemAnswer[];
}

/** What has arrived since a query was sent. It is newer than its response. */
interface News {
  /** Changed properties by item id; null for an item that was deleted, or is in the response to a later query. */
  reports: Map<string, Information | null>;
  /** Ids of items that were added, or that are in the response to a later query. */
  present: Set<string>;
}

interface CorrectedAnswer {
  /** The whole response. */
  entries: ItemAnswer[];
  /** The response without the items of which a newer state is known. */
  valid: ItemAnswer[];
  present: Set<string>;
}

/** Keeps track of running queries. What events and later queries have brought holds against their responses. */
export class OpenQueries {
  /** One entry for each running query, oldest first. */
  private readonly news = new Set<News>();

  noteRegistered(id: string): void {
    for (const { present } of this.news) present.add(id);
  }

  noteRemoved(id: string): void {
    for (const { reports } of this.news) reports.set(id, null);
  }

  noteChanged(id: string, name: string, value: unknown): void {
    for (const { reports } of this.news) {
      if (reports.get(id) !== null) reports.set(id, { ...reports.get(id), [name]: value });
    }
  }

  /** Sends the query when it is subscribed, and corrects its response. */
  correct(query$: Observable<ItemsAnswer>): Observable<CorrectedAnswer> {
    return defer(() => {
      const news: News = { reports: new Map(), present: new Set() };
      const { reports, present } = news;
      const earlier = [...this.news];
      this.news.add(news);
      return query$.pipe(
        map(({ entries = [] }) => {
          const valid = entries.filter(({ id }) => reports.get(id) !== null);
          for (const item of valid) {
            bringUpToDate(item, reports.get(item.id));
            for (const { reports, present } of earlier) {
              reports.set(item.id, null);
              present.add(item.id);
            }
          }
          return { entries, valid, present };
        }),
        finalize(() => this.news.delete(news)),
      );
    });
  }
}

function bringUpToDate({ properties }: ItemAnswer, reported?: Information | null): void {
  if (!reported) return;
  for (const property of properties?.entries ?? []) {
    const name = propertyName2CamelCase(property.name);
    if (name in reported) property.value = reported[name];
  }
}
