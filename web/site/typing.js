// A phone's keyboard writes into a line that nobody sees, and the game hears what has changed there: the keyboard writes a word anew with each
// letter, and puts another in its place.
const line = document.getElementById('typing');
const room = ' '.repeat(30);  // it erases only what is there

export function type(isOn) {
    line.blur();
    line.value = room;
    if (isOn) line.focus();
}
// Some phones show their keyboard only while a finger touches, and players put it away.
export const typeOn = () => { if (document.activeElement == line) type(true); };

export function listenToKeys(tell) {
    let before;
    line.onfocus = () => { before = [...line.value]; };
    line.oninput = () => {
        const now = [...line.value];
        let same = 0;
        while (same < now.length && now[same] == before[same]) ++same;
        tell('\b'.repeat(before.length - same) + now.slice(same).join(''));
        before = now;
    };
    line.onkeydown = event => { if (event.key == 'Enter' && !event.isComposing) tell('\n'); };
}
