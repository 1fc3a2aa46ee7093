import { download } from '../download';

// Simulates a desktop host, which only saves files.
window.__KORVO_DESKTOP__ = true;
window.KorvoDesktop = {
  async invoke(_command, { name, data }) {
    download(name, data);
    return true;
  },
};
