// OpenGL ES 3.0 as the game calls it, on WebGL 2, which has objects where OpenGL has numbers.
export const things = [null];
const number = thing => thing ? things.push(thing) - 1 : 0;
const objectsAt = {
    useProgram: [0], attachShader: [0, 1], compileShader: [0], linkProgram: [0], deleteShader: [0], deleteProgram: [0], uniform1i: [0], uniform2f: [0],
    bindTexture: [1], bindFramebuffer: [1], bindBuffer: [1], bindRenderbuffer: [1], bindVertexArray: [0], framebufferRenderbuffer: [3],
    framebufferTextureLayer: [2],
};

export function graphics(gl, names, memory) {
    const bytes = () => new Uint8Array(memory().buffer), words = () => new Int32Array(memory().buffer);
    const text = at => new TextDecoder().decode(bytes().subarray(at, bytes().indexOf(0, at)));
    const calls = {
        glShaderSource: (shader, count, list) =>
            gl.shaderSource(things[shader], Array.from({ length: count }, (_, i) => text(words()[(list >> 2) + i])).join('')),
        glGetProgramiv: (program, what, to) => { words()[to >> 2] = gl.getProgramParameter(things[program], what); },
        glGetProgramInfoLog: (program, most, _, to) => new TextEncoder().encodeInto(gl.getProgramInfoLog(things[program]) + '\0', bytes().subarray(to, to + most)),
        glGetUniformLocation: (program, name) => number(gl.getUniformLocation(things[program], text(name))) || -1,
        glCreateProgram: () => number(gl.createProgram()),
        glCreateShader: kind => number(gl.createShader(kind)),
        glVertexAttribPointer: (index, size, type, isNormal, step, at) => gl.vertexAttribPointer(index, size, type, !!isNormal, step, at),
        glBufferData: (target, size, at, usage) => gl.bufferData(target, bytes(), usage, at, size),
        glTexSubImage3D: (target, level, x, y, z, width, height, depth, format, type, at) =>
            gl.texSubImage3D(target, level, x, y, z, width, height, depth, format, type, bytes(), at),
        glReadPixels: (x, y, width, height, format, type, to) => gl.readPixels(x, y, width, height, format, type, bytes(), to),
    };
    for (const name of names) {
        const own = name[2].toLowerCase() + name.slice(3), objects = objectsAt[own];
        const [, verb, kind] = name.match(/^gl(Gen|Delete)(\w+?)s$/) ?? [];
        if (calls[name]) continue;
        if (verb == 'Gen') calls[name] = (count, to) => { for (let i = 0; i < count; ++i) words()[(to >> 2) + i] = number(gl['create' + kind]()); };
        else if (verb) calls[name] = (count, at) => { for (let i = 0; i < count; ++i) gl['delete' + kind](things[words()[(at >> 2) + i]]); };
        else if (objects) calls[name] = (...words) => { for (const at of objects) words[at] = things[words[at]] ?? null; gl[own](...words); };
        else calls[name] = (...words) => gl[own](...words);
    }
    return calls;
}
