import { useState } from 'react';
import { WORDS } from '../../../content/texts/words';
import { useLocale } from '../../../shell/language/locale';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { OwnActions } from '../../../ui/records/own-actions';
import { editWork } from '../../events';
import { type OpenWork, useEditor } from '../editor-context';
import { SendSheet } from '../send-sheet';
import { usePublishing } from '../use-publishing';

/** What one can do with a work of one's own where one reads it. Wherever a work is found, it opens there. */
export function WorkWays({ work }: { work: OpenWork }) {
  const { root, project, send } = useEditor();
  const { p } = useLocale();
  const [isSending, setIsSending] = useState(false);
  const { publish, dialog } = usePublishing(work);
  return (
    <footer ref={keepClearOfNotices} className="k-ways">
      <button type="button" className="k-button quiet" onClick={() => setIsSending(true)}>
        {p(WORDS.share)}
      </button>
      <OwnActions
        element={work.ref}
        {...{ root, project }}
        onEdit={editWork}
        onRemoved={() => send({ type: 'back' })}
      />
      {isSending && <SendSheet work={work} onPublish={publish} onClose={() => setIsSending(false)} />}
      {dialog}
    </footer>
  );
}
