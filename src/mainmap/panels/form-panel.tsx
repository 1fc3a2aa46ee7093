import { useState } from 'react';
import { EditElement } from '../../opened';
import { useElementState } from '../../ui/use-element-state';
import { findItem } from '../items/find-item';
import { refOfItem } from '../items/map-item';
import { openPanelAboveLine } from '../operations/places/panels';
import { useMap, useMapState } from '../state/map-context';

/** The form for an element, on whichever board it lies. */
export function FormPanel() {
  const map = useMap();
  const root = useMapState((_, host) => host.rootBoard);
  // The form stays when another window deletes the element.
  const [chosen] = useState(() => {
    const state = map.store.getState();
    const item = findItem(state, map.host(), state.panelNodeId ?? '');
    return item && refOfItem(item);
  });
  const [element] = useElementState(root, chosen);
  const { getRoot, onDocumentChange } = map.host();
  if (!element) return null;
  return (
    <EditElement
      {...{ root, element, getRoot, onDocumentChange }}
      onClose={() => map.store.setState({ toolPanel: null })}
      onReopen={() => openPanelAboveLine(map, 'form')}
    />
  );
}
