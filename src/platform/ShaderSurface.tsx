import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';

/** Bytes of red, green, blue and opacity that the shader reads one by one; a picture is smoothed. */
type ShaderTexture = ImageBitmap | { height: number; pixels: Uint8Array; width: number };

/**
 * GLSL ES 3.00. The first part gets `corner` and `place`, and the size of the surface in points as
 * `surfaceSize`; the second one gives colours with their opacity multiplied in.
 */
export type ShaderSource = { vertex: string; fragment: string };

/** Triangles whose corners are points of the surface, each with a place for the shader. */
export type ShaderMesh = {
  corners: Float32Array;
  places: Float32Array;
  triangles: Uint16Array;
};

export type ShaderInput = {
  values: Record<string, number | readonly number[]>;
  textures: Record<string, ShaderTexture>;
};

export type ShaderSurfaceHandle = {
  /** Clears the surface and fills the mesh; false while the phone can't, and the surface is empty. */
  draw: (input: ShaderInput) => boolean;
};

type ShaderSurfaceProps = {
  height: number;
  width: number;
  pixelRatio: number;
  mesh: ShaderMesh;
  shader: ShaderSource;
  /** The phone took the surface's memory or gave it back: it must be drawn again. */
  onChange: () => void;
  ref: Ref<ShaderSurfaceHandle>;
};

function shaderCompile(gl: WebGL2RenderingContext, type: number, source: string) {
  const shader = gl.createShader(type);
  if (!shader) return null;
  gl.shaderSource(shader, source);
  gl.compileShader(shader);
  return shader;
}

/** Begins to translate the shader; whoever asks for its state at once waits for the end of that. */
function programStart(gl: WebGL2RenderingContext, { fragment, vertex }: ShaderSource) {
  const program = gl.createProgram();
  const shaders = [
    shaderCompile(gl, gl.VERTEX_SHADER, vertex),
    shaderCompile(gl, gl.FRAGMENT_SHADER, fragment),
  ];
  for (const shader of shaders) if (shader) gl.attachShader(program, shader);
  gl.linkProgram(program);
  return program;
}

const LOOK_MS = 16;

/** Waits beside all other work where the phone knows how. Returns the way to stop. */
function programWait(gl: WebGL2RenderingContext, program: WebGLProgram, onEnd: () => void) {
  const beside = gl.getExtension('KHR_parallel_shader_compile');
  let timer: ReturnType<typeof setTimeout>;
  const look = () => {
    const isOver =
      !beside ||
      gl.isContextLost() ||
      gl.getProgramParameter(program, beside.COMPLETION_STATUS_KHR);
    if (isOver) onEnd();
    else timer = setTimeout(look, LOOK_MS);
  };
  timer = setTimeout(look);
  return () => clearTimeout(timer);
}

function programIsSound(gl: WebGL2RenderingContext, program: WebGLProgram): boolean {
  if (gl.getProgramParameter(program, gl.LINK_STATUS)) return true;
  if (!gl.isContextLost()) {
    const logs = gl.getAttachedShaders(program)?.map((shader) => gl.getShaderInfoLog(shader));
    console.warn('A shader has faults', ...(logs ?? []), gl.getProgramInfoLog(program));
  }
  return false;
}

function attributeFill(
  gl: WebGL2RenderingContext,
  program: WebGLProgram,
  name: string,
  values: Float32Array,
) {
  const at = gl.getAttribLocation(program, name);
  gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
  gl.bufferData(gl.ARRAY_BUFFER, values, gl.STATIC_DRAW);
  gl.enableVertexAttribArray(at);
  gl.vertexAttribPointer(at, 2, gl.FLOAT, false, 0, 0);
}

/** Writes into the bound texture, in place while its size stays. */
function textureFill(
  gl: WebGL2RenderingContext,
  source: ShaderTexture,
  previous: ShaderTexture | undefined,
) {
  const { width, height } = source;
  if (!('pixels' in source)) {
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, source);
  } else if (previous?.width === width && previous.height === height) {
    const format = [gl.RGBA, gl.UNSIGNED_BYTE] as const;
    gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, 0, width, height, ...format, source.pixels);
  } else {
    const format = [gl.RGBA, gl.UNSIGNED_BYTE] as const;
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, width, height, 0, ...format, source.pixels);
  }
}

function textureMake(gl: WebGL2RenderingContext, isSmooth: boolean): WebGLTexture {
  const texture = gl.createTexture();
  gl.bindTexture(gl.TEXTURE_2D, texture);
  const filter = isSmooth ? gl.LINEAR : gl.NEAREST;
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, filter);
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MAG_FILTER, filter);
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, gl.CLAMP_TO_EDGE);
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, gl.CLAMP_TO_EDGE);
  return texture;
}

type Size = { height: number; width: number };

/** What one life of the context needs for drawing; nothing when the phone can't. */
function drawingMake(gl: WebGL2RenderingContext, program: WebGLProgram, mesh: ShaderMesh) {
  if (!programIsSound(gl, program)) return null;
  // biome-ignore lint/correctness/useHookAtTopLevel: it is no hook
  gl.useProgram(program);
  attributeFill(gl, program, 'corner', mesh.corners);
  attributeFill(gl, program, 'place', mesh.places);
  gl.bindBuffer(gl.ELEMENT_ARRAY_BUFFER, gl.createBuffer());
  gl.bufferData(gl.ELEMENT_ARRAY_BUFFER, mesh.triangles, gl.STATIC_DRAW);
  gl.enable(gl.BLEND);
  gl.blendFunc(gl.ONE, gl.ONE_MINUS_SRC_ALPHA);

  const textures = new Map<string, { texture: WebGLTexture; source?: ShaderTexture }>();
  const places = new Map<string, WebGLUniformLocation | null>();
  const place = (name: string) => {
    const known = places.get(name);
    if (known !== undefined) return known;
    const found = gl.getUniformLocation(program, name);
    places.set(name, found);
    return found;
  };

  return ({ height, width }: Size, input: ShaderInput) => {
    gl.viewport(0, 0, gl.drawingBufferWidth, gl.drawingBufferHeight);
    gl.clearColor(0, 0, 0, 0);
    gl.clear(gl.COLOR_BUFFER_BIT);
    gl.uniform2f(place('surfaceSize'), width, height);
    for (const [name, value] of Object.entries(input.values)) {
      if (typeof value === 'number') gl.uniform1f(place(name), value);
      else gl.uniform1fv(place(name), value);
    }
    Object.entries(input.textures).forEach(([name, source], unit) => {
      gl.activeTexture(gl.TEXTURE0 + unit);
      const held = textures.get(name) ?? { texture: textureMake(gl, !('pixels' in source)) };
      gl.bindTexture(gl.TEXTURE_2D, held.texture);
      if (held.source !== source) textureFill(gl, source, held.source);
      textures.set(name, { texture: held.texture, source });
      gl.uniform1i(place(name), unit);
    });
    gl.drawElements(gl.TRIANGLES, mesh.triangles.length, gl.UNSIGNED_SHORT, 0);
  };
}

/**
 * A surface on which the graphics processor fills one mesh with a shader. Not every phone can, and
 * each may take the memory away for a while: draw the same in another way when `draw` says no.
 */
export function ShaderSurface({
  height,
  width,
  pixelRatio,
  mesh,
  shader,
  onChange,
  ref,
}: ShaderSurfaceProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const drawing = useRef<ReturnType<typeof drawingMake>>(null);

  const start = useEffectEvent((gl: WebGL2RenderingContext) => {
    const program = programStart(gl, shader);
    return programWait(gl, program, () => {
      drawing.current = drawingMake(gl, program, mesh);
      onChange();
    });
  });
  const stop = useEffectEvent(() => {
    drawing.current = null;
    onChange();
  });

  useEffect(() => {
    const element = canvas.current;
    const gl = element?.getContext('webgl2', {
      antialias: false,
      depth: false,
      // A processor that only plays the graphics one is slower than a plain surface.
      failIfMajorPerformanceCaveat: true,
    });
    if (!element || !gl) return;
    let waitStop = start(gl);
    const onLost = (event: Event) => {
      // Without this the browser never gives it back.
      event.preventDefault();
      waitStop();
      stop();
    };
    const onRestored = () => {
      waitStop = start(gl);
    };
    element.addEventListener('webglcontextlost', onLost);
    element.addEventListener('webglcontextrestored', onRestored);
    return () => {
      waitStop();
      element.removeEventListener('webglcontextlost', onLost);
      element.removeEventListener('webglcontextrestored', onRestored);
      drawing.current = null;
      // A phone has few contexts, and frees one only when it collects its element.
      gl.getExtension('WEBGL_lose_context')?.loseContext();
    };
  }, []);

  useImperativeHandle(
    ref,
    () => ({
      draw: (input) => {
        drawing.current?.({ height, width }, input);
        return drawing.current !== null;
      },
    }),
    [height, width],
  );

  return (
    <canvas
      height={Math.ceil(height * pixelRatio)}
      ref={canvas}
      style={{ display: 'block', height, width }}
      width={Math.ceil(width * pixelRatio)}
    />
  );
}
