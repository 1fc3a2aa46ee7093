import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { boardOf } from '../../../testing/boards';
import { propsFor, studioFor } from '../../../testing/studio-for';
import { requestBack } from '../../../ui/overlay/layers';
import { hasUnsavedTasks } from '../../../ui/pending-changes';
import { Inert } from '../../view/inert';
import { useStudioKeys } from '../../view/use-studio-keys';
import type { Studio } from '../studio';

/** The permission prompt, with functions to answer it. */
let prompts: { allow(stream: MediaStream): void; refuse(reason: Error): void }[];

beforeEach(() => {
  document.documentElement.lang = 'de';
  prompts = [];
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockImplementation(
    () => new Promise((allow, refuse) => prompts.push({ allow, refuse })),
  );
  return () => vi.restoreAllMocks();
});

function camera(width: number, height: number): MediaStream {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas.getContext('2d')!.fillRect(0, 0, width, height);
  return canvas.captureStream();
}

function microphone(): MediaStream {
  const context = new AudioContext();
  const tone = context.createOscillator();
  const out = context.createMediaStreamDestination();
  tone.connect(out);
  tone.start();
  return out.stream;
}

const states = (stream: MediaStream) => stream.getTracks().map(({ readyState }) => readyState);
const button = (name: string) => page.getByRole('button', { name, exact: true });

test.each([
  [4000, 1000, 2048, 512],
  [1280, 720, 1280, 720],
])('a camera of %i × %i gives a photo of %i × %i', async (width, height, photoWidth, photoHeight) => {
  const { props, getBoard } = propsFor(boardOf('garden', []));
  const photo = props().onCapture('camera');
  await expect(props().onCapture('camera')).rejects.toThrow('capture-unavailable');
  const stream = camera(width, height);
  prompts[0]!.allow(stream);
  await button('Aufnehmen').click();

  const outcome = await photo;
  const [node] = getBoard().nodes;
  expect(outcome).toEqual({ action: 'camera', element: node!.id, mime: 'image/png' });
  expect(node).toMatchObject({ kind: 'image', text: expect.stringMatching(/^Plexa-[\dTZ-]+\.png$/) });
  const picture = new Image();
  picture.src = getBoard().assets[node!.assetId]!.src;
  await picture.decode();
  expect([picture.naturalWidth, picture.naturalHeight]).toEqual([photoWidth, photoHeight]);
  expect(states(stream)).toEqual(['ended']);
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
});

test('after a photo the focus is restored', async () => {
  const { show, getBoard, getState } = studioFor(boardOf('garden', []));
  show(({ busy, onCapture }) => (
    <Inert inert={busy}>
      <button type="button" onClick={() => void onCapture('camera')}>
        Foto
      </button>
    </Inert>
  ));
  await button('Foto').click();
  prompts[0]!.allow(camera(64, 64));
  await button('Aufnehmen').click();
  await vi.waitFor(() => expect(getBoard().nodes).toHaveLength(1));
  await vi.waitFor(() => expect(getState().tasks).toBe(0));
  await expect.element(button('Foto')).toHaveFocus();
});

function Keys({ studio }: { studio: Studio }) {
  useStudioKeys(studio);
  return null;
}

test('Ctrl+Z leaves the photo behind the open camera alone, and takes it back afterwards', async () => {
  const { show, studio, getBoard } = studioFor(boardOf('garden', []));
  show(({ onCapture }) => (
    <>
      <Keys studio={studio} />
      <button type="button" onClick={() => void onCapture('camera').catch(() => {})}>
        Foto
      </button>
    </>
  ));
  await button('Foto').click();
  prompts[0]!.allow(camera(64, 64));
  await button('Aufnehmen').click();
  await vi.waitFor(() => expect(getBoard().nodes).toHaveLength(1));

  await button('Foto').click();
  prompts[1]!.allow(camera(64, 64));
  await expect.element(button('Aufnehmen')).toHaveFocus();
  await userEvent.keyboard('{Control>}z{/Control}');
  expect(getBoard().nodes).toHaveLength(1);
  await userEvent.keyboard('{Escape}');
  await expect.element(button('Aufnehmen')).not.toBeInTheDocument();
  await userEvent.keyboard('{Control>}z{/Control}');
  expect(getBoard().nodes).toHaveLength(0);
});

const leaveApp = () => {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  document.dispatchEvent(new Event('visibilitychange'));
};

test.each([
  ['it is stopped', () => button('Speichern').click()],
  ['the phone locks its screen', leaveApp],
  ['one goes back', () => requestBack()],
  ['Escape is pressed', () => userEvent.keyboard('{Escape}')],
])('a recording is added when %s', async (_, stop) => {
  const { props, getBoard } = propsFor(boardOf('garden', []));
  const recording = props().onCapture('microphone');
  await userEvent.click(document.body);
  const stream = microphone();
  prompts[0]!.allow(stream);
  await button('Aufnehmen').click();
  await expect.element(page.getByText('♪ 1s')).toBeVisible();
  expect(hasUnsavedTasks(), 'closing the page is confirmed first').toBe(true);
  await stop();
  expect(await recording).toMatchObject({ action: 'microphone', mime: 'audio/webm' });
  expect(getBoard().nodes).toMatchObject([{ kind: 'audio', text: expect.stringMatching(/^Plexa-\d+\.webm$/) }]);
  expect(states(stream)).toEqual(['ended']);
});

test('a discarded recording can be brought back', async () => {
  const { props, getBoard } = propsFor(boardOf('garden', []));
  const discarded = expect(props().onCapture('microphone')).rejects.toThrow('capture-cancelled');
  await userEvent.click(document.body);
  prompts[0]!.allow(microphone());
  await button('Aufnehmen').click();
  await expect.element(page.getByText('♪ 1s')).toBeVisible();
  await button('Abbrechen').click();
  await discarded;
  expect(getBoard().nodes).toEqual([]);
  await button('Rückgängig').click();
  await vi.waitFor(() => expect(getBoard().nodes).toMatchObject([{ kind: 'audio' }]));
});

test.each([
  ['the back button', () => requestBack()],
  ['the cross', () => button('Abbrechen').click()],
  ['leaving the app', leaveApp],
])('%s ends a capture and frees the device', async (_, leave) => {
  const { props, getBoard } = propsFor(boardOf('garden', []));
  const ended = expect(props().onCapture('camera')).rejects.toThrow('capture-cancelled');
  const stream = camera(64, 64);
  prompts[0]!.allow(stream);
  await expect.element(button('Aufnehmen')).toBeVisible();
  await leave();
  await ended;
  expect(states(stream)).toEqual(['ended']);
  expect(getBoard().nodes).toEqual([]);
});

test('after an error the device can be used again, and the caller gets the reason', async () => {
  const { props, openBoard } = propsFor(boardOf('garden', [], { maps: [boardOf('bed', [])] }));
  const refused = props().onCapture('camera');
  prompts[0]!.refuse(new DOMException('', 'NotAllowedError'));
  await expect(refused).rejects.toMatchObject({ name: 'NotAllowedError' });

  const late = expect(props().onCapture('camera')).rejects.toThrow('capture-storage');
  prompts[1]!.allow(camera(64, 64));
  await expect.element(button('Aufnehmen')).toBeVisible();
  openBoard('bed');
  await button('Aufnehmen').click();
  await late;
});
