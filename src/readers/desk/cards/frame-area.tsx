/*
 * Places a named frame on the desk, with its name as a button for editing and a second button for
 * options. Both pass on the id of the frame, which also marks the element that is moved.
 */
import { memo } from 'react';
import { frameRect } from '../../../model/desk/desk-layout';
import type { DeskFrame } from '../../../model/records/desk-state';
import { IconButton } from '../../../ui/icons/icon';
import { Frame } from '../../../ui/pieces/frame';
import { useDeskLabels } from '../use-desk-labels';
import type { NoteActions } from './note-card';

interface FrameAreaProps {
  frame: DeskFrame;
  actions: Pick<NoteActions, 'onEdit' | 'onOptions'>;
}

/** A frame is moved by its name. */
export const FrameArea = memo(({ frame, actions }: FrameAreaProps) => {
  const t = useDeskLabels();
  const { id, name } = frame;
  // Renamed to left and top, because the values go straight into the style.
  const { x: left, y: top, width, height } = frameRect(frame);
  const heading = (
    <button type="button" data-desk-grab onClick={() => actions.onEdit(id)}>
      {name}
    </button>
  );
  const options = <IconButton name="more" label={`${t('Optionen')} · ${name}`} onClick={() => actions.onOptions(id)} />;
  return <Frame {...{ name, heading }} end={options} data-desk-move={id} style={{ left, top, width, height }} />;
});
