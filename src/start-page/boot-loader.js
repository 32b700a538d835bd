// Two builds of the app lie side by side: the current one and that of the previous release, each for one release of the
// cloud service. The sign-in stores which one is needed and reloads the page; this loader, which belongs to neither, obeys.
(function () {
  const flag = 'shouldInjectPreviousReleaseBundle';
  const previous = 'previous/';
  const folder = localStorage.getItem(flag) === 'true' ? previous : 'current/';

  // What the start page links to stays where it is; texts, pictures and later scripts come from the build's own folder.
  for (const link of document.querySelectorAll('link')) link.href = new URL(link.href, document.baseURI).href;
  const base = document.createElement('base');
  base.href = new URL(folder, document.baseURI).href;
  document.head.append(base);

  for (const name of ['polyfills.js', 'main.js']) {
    const script = document.createElement('script');
    script.type = 'module';
    script.async = false;
    script.src = name;
    script.onerror = showFailure;
    document.body.append(script);
  }
  const style = document.createElement('link');
  style.rel = 'stylesheet';
  style.href = 'styles.css';
  style.onerror = showFailure;
  document.body.append(style);

  // Without this, each file would be asked for only once another has come and named it. The list itself may be lost on its way.
  for (const name of window.firstFiles?.[folder] ?? []) {
    const isScript = name.endsWith('.js');
    const early = document.createElement('link');
    early.rel = isScript ? 'modulepreload' : 'preload';
    early.as = isScript ? 'script' : 'fetch';
    early.crossOrigin = 'anonymous';
    early.href = name;
    document.head.append(early);
  }

  // A build that can't read its settings or texts, or load its first screen or its popups, says so by this event.
  window.addEventListener('startfailed', showFailure);

  function showFailure() {
    document.getElementById('splash-screen-container').classList.add('failed');
    document.getElementById('start-failed').hidden = false;
  }
  document.querySelector('#start-failed button').addEventListener('click', () => {
    document.getElementById('start-failed').hidden = true;
    // Without an answer the browser's own error page would come.
    fetch(location.href, { cache: 'no-store', signal: AbortSignal.timeout(10_000) }).then(
      () => location.reload(),
      showFailure,
    );
  });

  window.PreviousReleaseBundleHelper = {
    // Scripts without an address stand here too: some phones put their bridge into the page that way.
    isPreviousBundleImported: () =>
      [...document.scripts].some((script) => script.src.endsWith('/' + previous + 'main.js')),
  };
})();
