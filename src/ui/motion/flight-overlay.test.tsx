import { expect, test, vi } from 'vitest';
import { show } from '../../testing/show';
import { FlightOverlay } from './flight-overlay';
import { currentFlight, endFlight, type FlightRequest, startFlight } from './zoom-flight';

const FLIGHT: FlightRequest = {
  direction: 'in',
  from: { x: 0, y: 0, w: 100, h: 50 },
  to: { x: 20, y: 40, w: 200, h: 200 },
  tiles: [{ id: 'a', x: 0.5, y: 0, w: 0.25, h: 0.25, src: 'data:,', radius: 9, fill: 'red' }],
  background: 'white',
  duration: 60,
};
const layers = () => [...document.querySelectorAll<HTMLElement>('.vx-spatial-flight')];

test('a flight starts over its start, replaces a previous one, and removes itself', async () => {
  show(<FlightOverlay />);
  const first = startFlight({ ...FLIGHT, duration: 100_000 });
  await vi.waitFor(() => expect(layers()).toHaveLength(1));
  const [animation] = layers()[0]!.getAnimations();
  animation!.pause();
  animation!.currentTime = 0;
  const { x, y, width, height } = layers()[0]!.getBoundingClientRect();
  expect([x, y, width, height]).toEqual([0, 0, 100, 50]);

  startFlight(FLIGHT);
  endFlight(first);
  expect(currentFlight()).not.toBeNull();
  await vi.waitFor(() => expect(layers()).toEqual([]));
  expect(currentFlight()).toBeNull();

  startFlight({ ...FLIGHT, duration: 0 });
  await vi.waitFor(() => expect(currentFlight()).toBeNull());
});

test('an inactive overlay renders no flight', async () => {
  show(
    <>
      <FlightOverlay active={false} />
      <FlightOverlay />
    </>,
  );
  startFlight({ ...FLIGHT, duration: 100_000 });
  await vi.waitFor(() => expect(layers()).toHaveLength(1));
  endFlight();
});
