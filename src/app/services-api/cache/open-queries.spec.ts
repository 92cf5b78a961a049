/*
 * Subscribes before the new item is noted, since only running queries record news; the empty
 * answer that follows must still leave the id in `present`.
 */
import { Subject } from 'rxjs';
import { ItemsAnswer, OpenQueries } from './open-queries';

it('counts an item as present that was registered after the question, though the answer lacks it', () => {
  const queries = new OpenQueries();
  const answer$ = new Subject<ItemsAnswer>();
  let present: Set<string> | undefined;
  queries.correct(answer$).subscribe((answer) => (present = answer.present));
  queries.noteRegistered('new');
  answer$.next({ entries: [] });
  expect(present).toEqual(new Set(['new']));
});
