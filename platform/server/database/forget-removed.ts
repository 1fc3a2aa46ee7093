import type { LinePublication, PublishedLineDraft } from '../../../src/model/lines/published-line';
import { presentTimeline } from '../line-rows';
import type { Run, Select } from './statements';

/** Removes what older servers have kept in notices and publications about sections that are gone or have another heading. */
export function forgetRemoved(run: Run, select: Select): void {
  for (const { line } of select<{ line: string }>('SELECT line FROM line_content')) {
    const [row] = select<{ draft: string; timeline: string }>(
      'SELECT draft, timeline FROM line_content WHERE line = ?',
      line,
    );
    const draft: PublishedLineDraft = JSON.parse(row!.draft);
    const timeline = presentTimeline(JSON.parse(row!.timeline) as LinePublication[], draft);
    run('UPDATE line_content SET timeline = ? WHERE line = ?', JSON.stringify(timeline), line);
    const present = JSON.stringify(draft.line.map(({ id }) => id));
    run('DELETE FROM line_notice WHERE line = ? AND block NOT IN (SELECT value FROM json_each(?))', line, present);
    for (const { id, title = '' } of draft.line) {
      // Without a summary, a notice names the section by its heading.
      const summaries = timeline.flatMap(({ blockIds, summary }) => (summary && blockIds.includes(id) ? summary : []));
      run(
        'UPDATE line_notice SET title = ? WHERE line = ? AND block = ? AND title NOT IN (SELECT value FROM json_each(?))',
        title,
        line,
        id,
        JSON.stringify(summaries),
      );
    }
  }
}
