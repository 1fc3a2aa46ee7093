import { useState } from 'react';
import { MagazineReader } from '../readers';
import { Specimen, useSample } from './specimen';

/** Readers in the forms that screens of their own will use. */
export function Reading() {
  return <Magazine />;
}

function Magazine() {
  const say = useSample();
  const [isOpen, setIsOpen] = useState(false);
  const [collected, setCollected] = useState(false);
  return (
    <Specimen id="magazine" title={say('Magazin', 'المجلة')}>
      <button type="button" className="k-button quiet" onClick={() => setIsOpen(true)}>
        Sittra
      </button>
      {isOpen && (
        <MagazineReader
          onClose={() => setIsOpen(false)}
          onOrder={() => setCollected(true)}
          onHome={() => Promise.reject(new Error('limit'))}
          onSchedule={() => {}}
          collected={collected}
        />
      )}
    </Specimen>
  );
}
