import { afterEach, beforeEach, expect, test } from 'vitest';
import { noticeInSight, notices } from './notices';
import { shareAfterPress } from './second-press';

beforeEach(() => {
  document.documentElement.lang = 'de';
});
afterEach(() => notices.setState({ waiting: [], passing: undefined }));

const refused = (name: string) => new DOMException('', name);

test.each([
  { what: 'allowed at once', answers: [undefined], end: 'shared' },
  { what: 'allowed after a second press', answers: [refused('NotAllowedError'), undefined], end: 'shared' },
  { what: 'refused again', answers: [refused('NotAllowedError'), refused('NotAllowedError')], end: 'NotAllowedError' },
  { what: 'not wanted any more', answers: [refused('NotAllowedError')], press: 'Abbrechen', end: 'AbortError' },
  { what: 'closed by the person', answers: [refused('AbortError')], end: 'AbortError' },
])('a file that took long to prepare is shared: $what', async ({ answers, press = 'Teilen', end }) => {
  const count = answers.length;
  const shared = shareAfterPress(async () => {
    const refusal = answers.shift();
    if (refusal) throw refusal;
  }).then(
    () => 'shared',
    (error: Error) => error.name,
  );
  if (count > 1 || press === 'Abbrechen') {
    await expect.poll(() => noticeInSight(notices.getState())?.text).toBe('Die Datei ist fertig.');
    const { action, otherAction } = noticeInSight(notices.getState())!;
    [action, otherAction].find((answer) => answer!.label === press)!.run();
  }
  expect(await shared).toBe(end);
  expect(answers).toEqual([]);
});
