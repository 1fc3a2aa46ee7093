import { expect, onTestFinished, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../../ui/styles/index.css';
import '../workspace.css';
import type { ViewKey } from '../../model/pages/view-keys';
import { boardOf } from '../../testing/boards';
import { show } from '../../testing/show';
import { WorkspaceDock } from './dock';
import type { Work } from './list-works';

function worksOf(count: number): readonly Work[] {
  return Array.from({ length: count }, (_, index) => {
    const ref = { boardId: 'garden', nodeId: `work-${index}` };
    const key = JSON.stringify([ref.boardId, ref.nodeId]) as Work['key'];
    return {
      key,
      ref,
      title: `Work ${index}`,
      kind: 'document',
      picture: undefined,
      initials: undefined,
      packet: undefined,
      paper: undefined,
    };
  });
}

test.each([
  [412, 900],
  [1440, 900],
])(
  'the places of the dock stay where they are when works or another page join them, in a window of %i px',
  async (width, height) => {
    await page.viewport(width, height);
    onTestFinished(() => page.viewport(412, 900));
    const works = worksOf(40);
    const dock = (count: number, open?: number, view: ViewKey = open === undefined ? 'order' : 'work-table') => (
      <div className="k k-place korvo-functional">
        <div className="k-bars">
          <WorkspaceDock
            root={boardOf('garden', [])}
            view={view}
            works={works.slice(0, count)}
            workCount={count}
            work={open === undefined ? undefined : works[open]}
            onGo={() => {}}
          />
        </div>
      </div>
    );
    const { place, update } = show(dock(0));
    const places = () => [...place.querySelectorAll('.k-stone')].map((stone) => stone.getBoundingClientRect().x);
    const alone = places();
    expect(alone).toHaveLength(3);
    for (const count of [1, 40]) {
      update(dock(count));
      expect(places()).toEqual(alone);
      // The first one is in sight.
      expect(place.querySelector('.kfw-work')!.getBoundingClientRect().right).toBeLessThan(width);
    }
    for (const count of [0, 40]) {
      update(dock(count, undefined, 'order-files'));
      const [filesX, ...others] = places();
      expect(others).toEqual(alone);
      expect(filesX).toBeGreaterThan(0);
    }
    update(dock(40, 0));
    expect(places()).toEqual(alone);
    // They make room for a work further on, but one still gets back to the last of them.
    update(dock(40, 2));
    expect(places().at(-1)).toBeGreaterThan(0);
    expect(place.querySelector('.kfw-work[aria-current]')!.getBoundingClientRect().right).toBeLessThan(width);
  },
);

test('in wide windows, the works beside the places of a table take the room that is left', async () => {
  await page.viewport(1440, 900);
  onTestFinished(() => page.viewport(412, 900));
  const works = worksOf(8);
  const { place } = show(
    <div dir="ltr">
      <div className="k k-place korvo-functional" data-workspace-page="order">
        <div className="k-bars">
          <WorkspaceDock
            root={boardOf('garden', [])}
            view="order"
            works={works}
            workCount={8}
            work={undefined}
            onGo={() => {}}
          />
        </div>
      </div>
    </div>,
  );
  const { right } = place.querySelector('.k-dock')!.getBoundingClientRect();
  const isWhole = (work: Element) => work.getBoundingClientRect().right <= right;
  expect([...place.querySelectorAll('.kfw-work')].filter(isWhole).length).toBeGreaterThan(5);
});

test('a dock that appears on the page of a work shows this work, also far down the row, as one stop of the Tab key', async () => {
  const works = worksOf(200);
  const { place } = show(
    <div className="k k-place korvo-functional">
      <WorkspaceDock
        root={boardOf('garden', [])}
        view="element-map"
        works={works}
        workCount={200}
        work={works[150]}
        onGo={() => {}}
      />
    </div>,
  );
  const picture = place.querySelector('[aria-current="page"]')!;
  expect(picture).toHaveAccessibleName('Work 150');
  const { left, right } = picture.getBoundingClientRect();
  expect(left).toBeGreaterThan(0);
  expect(right).toBeLessThan(window.innerWidth);

  expect(place.querySelectorAll('.kfw-work[tabindex="0"]')).toHaveLength(1);
  place.querySelector<HTMLElement>('.kfw-work[tabindex="0"]')!.focus();
  await userEvent.keyboard('{ArrowRight}');
  expect(document.activeElement).toHaveAccessibleName('Work 151');
});
