import { Observable, defer, finalize, map } from 'rxjs';
import { ItemAnswer } from '../../../../codegen/item-client';
import { Information } from '../items/api-item';
import { propertyName2CamelCase } from '../items/item-properties';

export interface ItemsAnswer {
  entries?: ItemAnswer[];
}

/** What has become known since a query was sent: its answer may be older. */
interface News {
  /** What the box has reported, by id; null for an item that it has removed. */
  reports: Map<string, Information | null>;
  /** Items that were registered, or that the answer to a later query holds. */
  present: Set<string>;
}

interface CorrectedAnswer {
  /** All that the box has answered. */
  entries: ItemAnswer[];
  /** Without the items that were removed meanwhile. */
  valid: ItemAnswer[];
  present: Set<string>;
}

/** The queries that the box has yet to answer. Events may overtake an answer, which is then corrected by them. */
export class OpenQueries {
  /** One for each query, the oldest first. */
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

  ask(query: () => Observable<ItemsAnswer>): Observable<CorrectedAnswer> {
    return defer(() => {
      const news: News = { reports: new Map(), present: new Set() };
      const { reports, present } = news;
      const earlier = [...this.news];
      this.news.add(news);
      return query().pipe(
        map(({ entries = [] }) => {
          const valid = entries.filter(({ id }) => reports.get(id) !== null);
          for (const item of valid) {
            bringUpToDate(item, reports.get(item.id));
            for (const other of earlier) other.present.add(item.id);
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
