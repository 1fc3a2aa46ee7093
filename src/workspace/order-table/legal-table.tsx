import { legalParticipants } from '../../model/order-table/legal-participants';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import { prepareStorageKey } from '../../shell/element-storage';
import { LegalRelationMap } from '../../tools';
import { requestBack } from '../../ui/overlay/layers';
import type { WorkspacePageProps } from '../page-props';

interface LegalTableProps extends Pick<WorkspacePageProps, 'root' | 'preview' | 'backActionRef'> {
  module: ElementRef;
}

/** The map of the legal module, which replaces its table. */
export function LegalTable({ root, preview, backActionRef, module }: LegalTableProps) {
  // Previews don't load the case.
  const storedAt = preview ? '' : prepareStorageKey('legalCase', root, module);
  return (
    <div data-juvra-order inert={preview}>
      <LegalRelationMap
        key={storedAt}
        scope={elementKey(module)}
        storedAt={storedAt}
        participants={legalParticipants(root)}
        preview={preview}
        backActionRef={backActionRef}
        onReturn={() => void requestBack()}
      />
    </div>
  );
}
