import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { startAt } from '../../testing/history-steps';
import { show } from '../../testing/show';
import { createPracticeProject, practiceView } from '../onboarding/practice-project';
import { MapContext } from '../state/map-context';
import { createMapHandle } from '../state/map-handle';
import { OrderDestinations } from './order-destinations';

test('while something is still being collected, no order takes the next thing, which would be lost', async () => {
  await startAt();
  const project = createPracticeProject('de');
  const view = { practice: false, motion: false, interactive: true };
  const map = createMapHandle({ ...project.actions, ...practiceView(project.getState()), ...view });
  show(
    <MapContext value={map}>
      <OrderDestinations />
    </MapContext>,
  );
  map.store.setState({ collecting: true, pinCandidate: { title: 'Wikipedia' } });
  const order = page.getByRole('button', { name: 'Reise nach Lissabon' });
  await expect.element(order).toBeDisabled();
  map.store.setState({ collecting: false });
  await expect.element(order).toBeEnabled();
});
