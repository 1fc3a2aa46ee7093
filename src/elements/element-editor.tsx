import { useEffect, useState } from 'react';
import { lazyScreen } from '../ui/lazy-screen';
import './elements.css';
import { type EditorRequest, onEditorRequest } from './events';
import type { ElementEditorProps } from './screen-props';
import { usePlaneWallpapers } from './use-plane-wallpapers';

const EditorScreen = lazyScreen(() => import('./editor/editor-screen').then((module) => module.EditorScreen));

/** Loads the editor at the first request, which it handles when it has loaded. */
export function ElementEditor(props: ElementEditorProps) {
  usePlaneWallpapers(props.rootBoard);
  const [request, setRequest] = useState<EditorRequest>();
  useEffect(() => onEditorRequest(setRequest), []);
  return (
    request && (
      <div className="k ked-arrival">
        <EditorScreen {...props} request={request} onClose={() => setRequest(undefined)} />
      </div>
    )
  );
}
